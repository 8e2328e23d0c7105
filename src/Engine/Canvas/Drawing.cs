using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>A picture drawn by the game itself. It is drawn once for each class of sizes and kept in pixels.</summary>
public abstract class Drawing(float width, float height) : Picture
{
    private const int SmallestPixels = 64;
    private const int LargestPixels = 1024;

    private Rendering? rendering;
    private SKImage? pixels;
    private int finest; // pixels in width, also of what is still being made

    public override float Width => width;
    public override float Height => height;

    /// <summary>Draws into the natural size, y down.</summary>
    protected internal abstract void Draw(Painter painter);

    protected internal override SKImage? PixelsFor(Painter painter, float pixelWidth)
    {
        var needed = SmallestPixels;
        while (needed < pixelWidth && needed < LargestPixels) needed *= 2;
        if (finest < needed) (finest, rendering) = (needed, painter.Bake(width, height, needed / width, Draw));
        return pixels = rendering?.Pixels ?? pixels; // the old one may still wait to be drawn: the collector frees it
    }
}
