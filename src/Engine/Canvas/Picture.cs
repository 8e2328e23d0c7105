using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Something that an Image shows: a file, a drawing, what a camera sees.</summary>
public abstract class Picture
{
    /// <summary>The natural size in canvas units.</summary>
    public abstract float Width { get; }
    public abstract float Height { get; }

    /// <summary>The pixels to draw at about this width, or null while there are none.</summary>
    protected internal abstract SKImage? PixelsFor(Painter painter, float pixelWidth);
}
