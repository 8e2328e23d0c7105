using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Effects;

/// <summary>Picture of rays that fade outwards, for a slowly turning background.</summary>
public sealed class SunPicture(Color color) : Drawing(320, 320)
{
    private const int MostPixels = 1024; // in a window with one pixel per canvas unit

    /// <summary>Screens show it much larger than the window. The rays are soft, so a small window needs fewer pixels.</summary>
    protected override SKImage? PixelsFor(Painter painter, float pixelWidth) => base.PixelsFor(painter, Math.Min(pixelWidth, MostPixels * painter.Scale));

    protected override void Draw(Painter painter)
    {
        painter.Glow(160, 160, 160, color.WithAlpha(0.75f));
        painter.Canvas.SaveLayer();
        painter.Rays(160, 160, 160, Color.Lerp(color, Color.White, 0.5f).WithAlpha(0.8f));
        painter.Canvas.SaveLayer(KeepBelow);
        painter.Glow(160, 160, 155, Color.White);
        painter.Canvas.Restore();
        painter.Canvas.Restore();
    }

    private static readonly SKPaint KeepBelow = new() { BlendMode = SKBlendMode.DstIn };
}
