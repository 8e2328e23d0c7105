using Farshot.Engine.Cameras;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Shows what a camera sees. Only a window has such pictures; without one the place stays empty.</summary>
public sealed class CameraPicture(CameraTexture texture) : Picture
{
    public override float Width => texture.Width;
    public override float Height => texture.Height;

    protected internal override SKImage? PixelsFor(Painter painter, float pixelWidth) => painter.CameraPixels?.Invoke(texture);
}
