using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Match.Hud;

/// <summary>Picture of a disc with a tip that points to the left.</summary>
public sealed class PointerPicture(Tone tone) : Drawing(190, 190)
{
    private const string Shape = "M6 95L50 58A58 58 0 1 1 50 132Z";

    protected override void Draw(Painter painter)
    {
        using var shape = SKPath.ParseSvgPathData(Shape);
        painter.Outline(shape, 14, KitColors.Ink);
        painter.Shape(shape, tone.Top, tone.Bottom);
        painter.Circle(95, 95, 46, KitColors.Ink.WithAlpha(0.16f));
        painter.Circle(95, 95, 42, Color.Lerp(tone.Top, Color.White, 0.55f));
    }
}
