using System.Numerics;

namespace Farshot.Engine.Desktop.World;

/// <summary>
/// Render target: a texture with optional depth, of which a part may be in use. With samples it is multisampled and must be resolved.
/// </summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint resolved;
    private readonly uint drawn;
    private readonly uint finePixels;
    private readonly uint depth;
    private readonly int fullWidth, fullHeight;

    public RenderTarget(int width, int height, int format, bool hasDepth = false, int samples = 0)
    {
        (Width, Height) = (fullWidth, fullHeight) = (Math.Max(1, width), Math.Max(1, height));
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

    /// <summary>Size of the part that is drawn, in pixels.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Size of a pixel in texture coordinates.</summary>
    public Vector2 Texel => new(1f / fullWidth, 1f / fullHeight);

    public uint Texture { get; }
    public bool IsMultisampled => drawn != resolved;

    /// <summary>
    /// Draws into a part of the texture from now on. New targets would take some ten milliseconds with software rendering, which clears
    /// their memory. Returns false if the texture is too small.
    /// </summary>
    public bool TryResize(int width, int height)
    {
        if (width > fullWidth || height > fullHeight) return false;
        (Width, Height) = (Math.Max(1, width), Math.Max(1, height));
        return true;
    }

    public void Bind()
    {
        LayerQueue.Advance();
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

    /// <summary>Reads the pixels into main memory: blue, green, red and opacity, the upper row first. Only with software OpenGL, where this is a copy.</summary>
    public void Read(nint to)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, resolved);
        Gl.PixelStorei(Gl.PackInvert, 1);
        Gl.ReadPixels(0, 0, Width, Height, Gl.Bgra, Gl.Byte, (void*)to);
        Gl.PixelStorei(Gl.PackInvert, 0);
    }

    public void Dispose()
    {
        var texture = Texture;
        var pixels = finePixels;
        var depths = depth;
        var fine = drawn;
        var plain = resolved;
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
