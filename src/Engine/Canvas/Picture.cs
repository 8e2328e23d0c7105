using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Base of the content of an <see cref="Image"/>: a bitmap, a vector drawing or a camera's picture.</summary>
public abstract class Picture
{
    /// <summary>The natural size in canvas units.</summary>
    public abstract float Width { get; }
    public abstract float Height { get; }

    /// <summary>The pixels to draw at about this width; null if there are none yet.</summary>
    protected internal abstract SKImage? PixelsFor(Painter painter, float pixelWidth);
}
