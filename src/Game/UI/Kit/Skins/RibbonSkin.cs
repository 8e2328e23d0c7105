using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Kit.Skins;

/// <summary>Curved title ribbon with folded ends.</summary>
public sealed record RibbonSkin(Tone Tone) : Skin
{
    private const float Bow = 20; // the centre is higher than the sides
    private const float Tail = 74;

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        var left = Tail;
        var right = width - Tail;
        var bottom = height - Bow;
        var half = width / 2;
        using var tails = SKPath.ParseSvgPathData(
            $"M0 {Bow + 34}L{left + 44} {Bow + 16}V{bottom + 6}L0 {bottom + 28}L34 {(Bow + bottom) / 2 + 30}ZM{width} {Bow + 34}L{right - 44} {Bow + 16}V{bottom + 6}L{width} {bottom + 28}L{width - 34} {(Bow + bottom) / 2 + 30}Z");
        using var folds = SKPath.ParseSvgPathData(
            $"M{left + 4} {bottom - 6}L{left + 50} {bottom + 12}V{bottom - 10}ZM{right - 4} {bottom - 6}L{right - 50} {bottom + 12}V{bottom - 10}Z");
        using var band = SKPath.ParseSvgPathData(
            $"M{left + 14} {Bow}Q{half} {-Bow} {right - 14} {Bow}Q{right} {Bow + 2} {right} {Bow + 18}V{bottom - 14}Q{right} {bottom + 2} {right - 14} {bottom}Q{half} {bottom - 2 * Bow} {left + 14} {bottom}Q{left} {bottom + 2} {left} {bottom - 14}V{Bow + 18}Q{left} {Bow + 2} {left + 14} {Bow}Z");
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(0, 12);
        painter.Outline(band, 12, KitColors.Shade.WithAlpha(0.22f));
        canvas.Restore();
        painter.Outline(tails, 11, KitColors.Ink);
        painter.Shape(tails, Tone.Bottom, Tone.Lip);
        painter.Shape(folds, Tone.Lip * 0.7f);
        painter.Outline(band, 11, KitColors.Ink);
        painter.Shape(band, Tone.Top, Tone.Bottom);
        canvas.Save();
        canvas.ClipPath(band, SKClipOperation.Intersect, true);
        canvas.Translate(0, 5);
        painter.Outline(band, 6, Color.White.WithAlpha(0.45f));
        canvas.Translate(0, -10);
        painter.Outline(band, 6, KitColors.Shade.WithAlpha(0.14f));
        canvas.Restore();
    }
}
