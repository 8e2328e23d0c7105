using Farshot.Engine.Cameras;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Shows what a camera sees. Only a window has such pictures; without one the place stays empty.</summary>
public sealed class CameraPicture(CameraTexture texture) : Picture
{
    public override float Width => texture.Width;
    public override float Height => texture.Height;

    protected internal override SKImage? PixelsFor(Painter painter, float pixelWidth)
    {
        var pixels = painter.CameraPixels?.Invoke(texture);
        return painter.IsBaking ? pixels?.ToRasterImage(ensurePixelData: true) : pixels; // what is painted beside the frames cannot reach the graphics card
    }
}
