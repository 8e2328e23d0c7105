namespace Farshot.Engine.Desktop.World;

/// <summary>OpenGL buffer that grows on demand.</summary>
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

    /// <summary>Fills the buffer with static data.</summary>
    public void Store<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        Gl.BindBuffer(kind, Id);
        fixed (T* start = data) Gl.BufferData(kind, data.Length * sizeof(T), start, Gl.StaticDraw);
    }

    /// <summary>Replaces the content, in every frame if necessary. <paramref name="room"/> reserves readable space behind it.</summary>
    public void Write<T>(ReadOnlySpan<T> data, int room = 0) where T : unmanaged
    {
        var needed = data.Length * sizeof(T) + room;
        Gl.BindBuffer(kind, Id);
        if (size < needed) size = Math.Max(needed, size * 2);
        Gl.BufferData(kind, size, null, Gl.StreamDraw); // allocates new memory, as the last frame may still read the old one
        fixed (T* start = data) Gl.BufferSubData(kind, 0, data.Length * sizeof(T), start);
    }

    public void Dispose()
    {
        var id = Id;
        Gl.DeleteBuffers(1, &id);
    }
}
