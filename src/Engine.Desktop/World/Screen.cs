namespace Farshot.Engine.Desktop.World;

/// <summary>Full-screen triangle; its corners are computed in the shaders.</summary>
internal sealed unsafe class Screen : IDisposable
{
    private readonly uint layout;

    public Screen()
    {
        uint id;
        Gl.GenVertexArrays(1, &id);
        layout = id;
    }

    public void Fill()
    {
        Gl.BindVertexArray(layout);
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }

    public void Dispose()
    {
        var id = layout;
        Gl.DeleteVertexArrays(1, &id);
    }
}
