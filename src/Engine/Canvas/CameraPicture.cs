using Farshot.Engine.Cameras;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>A camera's render texture as a picture of the interface. Only available in a window; empty in a headless host.</summary>
public sealed class CameraPicture(CameraTexture texture) : Picture
{
    private SKImage? taken;

    /// <summary>The camera has rendered its last frame: the pixels are copied, and get mipmaps for smaller sizes.</summary>
    public bool IsStill { get; init; }

    internal CameraTexture Texture => texture;

    /// <summary>Changes whenever the camera has drawn.</summary>
    internal int Version => taken is null ? texture.Version : 0;

    public override float Width => texture.Width;
    public override float Height => texture.Height;

    protected internal override SKImage? PixelsFor(Painter painter, float pixelWidth)
    {
        if (taken is not null) return taken;
        if (painter.CameraPixels?.Invoke(texture) is not { } seen) return null;
        if (IsStill) return taken = Copy(seen);
        return painter.IsBaking ? Copy(seen) : seen;
    }

    /// <summary>Copies the pixels to main memory: they outlive the frame and can be used on threads without the graphics context.</summary>
    private static SKImage Copy(SKImage seen)
    {
        using var surface = SKSurface.Create(new SKImageInfo(seen.Width, seen.Height));
        surface.Canvas.DrawImage(seen, 0, 0, default(SKSamplingOptions));
        return surface.Snapshot();
    }
}
