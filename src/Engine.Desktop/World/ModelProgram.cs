using System.Numerics;

namespace Farshot.Engine.Desktop.World;

/// <summary>Shader program for models: shadow map, lit, or outline.</summary>
internal sealed unsafe class ModelProgram : IDisposable
{
    private readonly ShaderProgram program;
    private readonly int place, look, tint, edgeGlow, toLight;

    public ModelProgram(string defines)
    {
        program = new("model.glsl", defines);
        place = program.Find("place");
        look = program.Find("look");
        tint = program.Find("tint");
        edgeGlow = program.Find("edgeGlow");
        toLight = program.Find("toLight");
    }

    public void Use() => program.Use();

    public void SetPlace(in PlacementRows rows)
    {
        fixed (PlacementRows* start = &rows) Gl.Uniform4fv(place, 3, (float*)start);
    }

    public void SetLight(in Matrix4x4 matrix)
    {
        fixed (Matrix4x4* start = &matrix) Gl.UniformMatrix4fv(toLight, 1, 0, (float*)start);
    }

    public void SetLook(int paletteRow, float outline, Vector4 color, Vector4 edge)
    {
        Gl.Uniform4f(look, paletteRow, outline, 0, 0);
        Gl.Uniform4f(tint, color.X, color.Y, color.Z, color.W);
        Gl.Uniform4f(edgeGlow, edge.X, edge.Y, edge.Z, edge.W);
    }

    public void Dispose() => program.Dispose();
}
