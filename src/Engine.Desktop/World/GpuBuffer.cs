namespace Farshot.Engine.Desktop.World;

/// <summary>Memory of the graphics card that the game writes to. It grows when more is written than ever before.</summary>
internal sealed unsafe class GpuBuffer : IDisposable
{
    private readonly int kind;
    private int size;

    public GpuBuffer(int kind)
    {
        this.kind = kind;
        uint id;
        Gl.GenBuffers(1, &id);
        Id = id;
    }

    public uint Id { get; }

    /// <summary>Fills the buffer for good.</summary>
    public void Store<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        Gl.BindBuffer(kind, Id);
        fixed (T* start = data) Gl.BufferData(kind, data.Length * sizeof(T), start, Gl.StaticDraw);
    }

    /// <summary>Replaces the content, every frame if need be; room behind it stays readable.</summary>
    public void Write<T>(ReadOnlySpan<T> data, int room = 0) where T : unmanaged
    {
        var needed = data.Length * sizeof(T) + room;
        Gl.BindBuffer(kind, Id);
        if (size < needed) size = Math.Max(needed, size * 2);
        Gl.BufferData(kind, size, null, Gl.StreamDraw); // new memory: the old one may still be read by the last frame
        fixed (T* start = data) Gl.BufferSubData(kind, 0, data.Length * sizeof(T), start);
    }

    public void Dispose()
    {
        var id = Id;
        Gl.DeleteBuffers(1, &id);
    }
}
