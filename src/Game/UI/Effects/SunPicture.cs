using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Effects;

/// <summary>Picture of rays that fade outwards, for a slowly turning background.</summary>
public sealed class SunPicture(Color color) : Drawing(320, 320)
{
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

    private static readonly SkiaSharp.SKPaint KeepBelow = new() { BlendMode = SkiaSharp.SKBlendMode.DstIn };
}
