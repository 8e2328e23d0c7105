namespace Farshot.Engine.Desktop.World;

/// <summary>Render target: a texture with optional depth. With samples it is multisampled and must be resolved.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint resolved;
    private readonly uint drawn;
    private readonly uint finePixels;
    private readonly uint depth;

    public RenderTarget(int width, int height, int format, bool hasDepth = false, int samples = 0)
    {
        (Width, Height) = (Math.Max(1, width), Math.Max(1, height));
        Texture = NewTexture(format, Width, Height);
        resolved = drawn = NewFramebuffer();
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, Texture, 0);
        if (samples > 0)
        {
            drawn = NewFramebuffer();
            finePixels = NewRenderbuffer(format, samples, Gl.ColorAttachment0);
        }
        if (hasDepth) depth = NewRenderbuffer(Gl.DepthComponent24, samples, Gl.DepthAttachment);
        if (Gl.CheckFramebufferStatus(Gl.Framebuffer) != Gl.FramebufferComplete)
            throw new InvalidOperationException($"This graphics card cannot draw into a texture of {Width} x {Height} pixels.");
    }

    public int Width { get; }
    public int Height { get; }
    public uint Texture { get; }
    public bool IsFine => drawn != resolved;

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, drawn);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Resolves the samples into the texture.</summary>
    public void Resolve()
    {
        if (drawn == resolved) return;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, drawn);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, resolved);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColorBufferBit, Gl.Nearest);
    }

    /// <summary>Copies colour and depth into another target of the same size and formats, and binds that one for drawing.</summary>
    public void CopyTo(RenderTarget other)
    {
        other.Bind();
        Gl.BindFramebuffer(Gl.ReadFramebuffer, drawn);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColorBufferBit | Gl.DepthBufferBit, Gl.Nearest);
    }

    public void CopyToWindow(int width, int height)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, resolved);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, 0);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, width, height, Gl.ColorBufferBit, Gl.Linear);
    }

    public void Dispose()
    {
        var (texture, pixels, depths, fine, plain) = (Texture, finePixels, depth, drawn, resolved);
        Gl.DeleteTextures(1, &texture);
        Gl.DeleteRenderbuffers(1, &pixels);
        Gl.DeleteRenderbuffers(1, &depths);
        Gl.DeleteFramebuffers(1, &plain);
        if (fine != plain) Gl.DeleteFramebuffers(1, &fine);
    }

    internal static uint NewTexture(int format, int width, int height, int filter = Gl.Linear, int wrap = Gl.ClampToEdge)
    {
        uint id;
        Gl.GenTextures(1, &id);
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindTexture(Gl.Texture2D, id);
        var isDepth = format == Gl.DepthComponent16;
        Gl.TexImage2D(Gl.Texture2D, 0, format, width, height, 0, isDepth ? Gl.DepthComponent : Gl.Rgba, isDepth ? Gl.UInt : Gl.Byte, null);
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, filter);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, filter);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, wrap);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, wrap);
        return id;
    }

    internal static uint NewFramebuffer()
    {
        uint id;
        Gl.GenFramebuffers(1, &id);
        Gl.BindFramebuffer(Gl.Framebuffer, id);
        return id;
    }

    private uint NewRenderbuffer(int format, int samples, int attachment)
    {
        uint id;
        Gl.GenRenderbuffers(1, &id);
        Gl.BindRenderbuffer(Gl.Renderbuffer, id);
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, samples, format, Width, Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, id);
        return id;
    }
}
