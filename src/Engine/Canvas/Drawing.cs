using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>A vector picture drawn by code. It is rasterised once per size class and cached.</summary>
public abstract class Drawing(float width, float height) : Picture
{
    private const int SmallestPixels = 60;
    private const int LargestPixels = 960;

    public override float Width => width;
    public override float Height => height;

    /// <summary>Draws in the natural size, y down.</summary>
    protected internal abstract void Draw(Painter painter);

    protected internal override SKImage? PixelsFor(Painter painter, float pixelWidth)
    {
        var needed = SmallestPixels;
        while (needed < pixelWidth && needed < LargestPixels) needed += needed % 3 == 0 ? needed / 3 : needed / 2; // 60, 80, 120, 160 ...
        return painter.PixelsOf(this, needed);
    }
}
