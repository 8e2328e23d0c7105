using Farshot.Engine.Cameras;

namespace Farshot.Engine.Desktop.World;

/// <summary>The real texture behind a camera texture. It stays as long as somebody holds that one and has not disposed it.</summary>
internal sealed class TexturePicture(CameraTexture source, RenderTarget output)
{
    private readonly WeakReference<CameraTexture> source = new(source);

    public RenderTarget Output => output;

    public bool IsWanted => source.TryGetTarget(out var texture) && !texture.IsDisposed;

    public bool IsOf(CameraTexture texture) => source.TryGetTarget(out var known) && known == texture;
}
