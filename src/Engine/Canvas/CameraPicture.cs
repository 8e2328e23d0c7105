using Farshot.Engine.Cameras;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Shows what a camera sees. Only a window has such pictures; without one the place stays empty.</summary>
public sealed class CameraPicture(CameraTexture texture) : Picture
{
    public override float Width => texture.Width;
    public override float Height => texture.Height;

    protected internal override SKImage? PixelsFor(Painter painter, float pixelWidth) =>
        painter.CameraPixels?.Invoke(texture) is { } seen ? painter.IsBaking ? Copy(seen) : seen : null;

    /// <summary>What is painted beside the frames cannot reach the graphics card.</summary>
    private static SKImage Copy(SKImage seen)
    {
        using var surface = SKSurface.Create(new SKImageInfo(seen.Width, seen.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(seen, 0, 0, default(SKSamplingOptions));
        return surface.Snapshot();
    }
}
