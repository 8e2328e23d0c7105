using Farshot.Engine.Cameras;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Shows what a camera sees. Only a window has such pictures; without one the place stays empty.</summary>
public sealed class CameraPicture(CameraTexture texture) : Picture
{
    private SKImage? taken;

    /// <summary>The camera has taken its last picture: the pixels are kept, and stay smooth where they are shown smaller.</summary>
    public bool IsStill { get; init; }

    public override float Width => texture.Width;
    public override float Height => texture.Height;

    protected internal override SKImage? PixelsFor(Painter painter, float pixelWidth)
    {
        if (taken is not null) return taken;
        if (painter.CameraPixels?.Invoke(texture) is not { } seen) return null;
        if (IsStill) return taken = Copy(seen);
        return painter.IsBaking ? Copy(seen) : seen;
    }

    /// <summary>Pixels that outlive the frame, and that are there for painting beside the frames, which cannot reach the graphics card.</summary>
    private static SKImage Copy(SKImage seen)
    {
        using var surface = SKSurface.Create(new SKImageInfo(seen.Width, seen.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(seen, 0, 0, default(SKSamplingOptions));
        return surface.Snapshot();
    }
}
