using Farshot.Engine.Cameras;

namespace Farshot.Engine.Desktop.World;

/// <summary>The real texture behind a camera texture. It stays as long as somebody holds that one and has not disposed it.</summary>
internal sealed class TexturePicture(CameraTexture source) : IDisposable
{
    private readonly WeakReference<CameraTexture> source = new(source);

    /// <summary>Drawn finer than the window: the interface shows faces large, and nothing smooths them afterwards.</summary>
    public RenderTarget Scene { get; } = new(source.Width, source.Height, Gl.Rgba16F, true, samples: 4);
    public RenderTarget Output { get; } = new(source.Width, source.Height, Gl.Rgba8);

    public uint Texture => Output.Texture;
    public bool IsWanted => source.TryGetTarget(out var texture) && !texture.IsDisposed;

    public bool IsOf(CameraTexture texture) => source.TryGetTarget(out var known) && known == texture;

    public void Dispose()
    {
        Scene.Dispose();
        Output.Dispose();
    }
}
