using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Kit;

/// <summary>Round pedestal for a fighter, with rings in its own colour.</summary>
public sealed record PodiumSkin(Tone Tone) : Skin
{
    private const float Flat = 0.25f; // foreshortened, since it is seen slightly from above

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        var half = width / 2;
        var high = half * Flat;
        using var side = SKPath.ParseSvgPathData($"M0 {high}V{height - high}A{half} {high} 0 0 0 {width} {height - high}V{high}Z");
        painter.Outline(side, 12, KitColors.Ink);
        painter.Shape(side, Tone.Bottom, Tone.Lip);
        Disc(half + 6, KitColors.Ink);
        Disc(half, Kit.Tone.Gold.Bottom);
        Disc(half * 0.97f, Kit.Tone.Gold.Top);
        Disc(half * 0.9f, Tone.Bottom);
        Disc(half * 0.72f, Tone.Top);
        Disc(half * 0.5f, KitColors.Shade.WithAlpha(0.3f)); // the shadow of the fighter on it

        void Disc(float radius, Color color)
        {
            painter.Canvas.Save();
            painter.Canvas.Translate(half, high);
            painter.Canvas.Scale(1, Flat);
            painter.Circle(0, 0, radius, color);
            painter.Canvas.Restore();
        }
    }
}
