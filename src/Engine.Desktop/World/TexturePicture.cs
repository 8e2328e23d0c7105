using Farshot.Engine.Cameras;

namespace Farshot.Engine.Desktop.World;

/// <summary>The OpenGL texture of a camera texture. It lives as long as the camera texture is referenced and not disposed.</summary>
internal sealed class TexturePicture(CameraTexture source, RenderTarget output)
{
    private readonly WeakReference<CameraTexture> source = new(source);

    public RenderTarget Output => output;

    /// <summary>The last frame in which it was drawn, or a part of the work was done.</summary>
    public long LastFrame { get; set; }

    /// <summary>A scene that is drawn and will be processed in the next frame.</summary>
    public RenderTarget? Begun { get; set; }

    public bool IsWanted => source.TryGetTarget(out var texture) && !texture.IsDisposed;

    public bool IsOf(CameraTexture texture) => source.TryGetTarget(out var known) && known == texture;
}
