using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using SkiaSharp;

namespace Farshot.Game.UI.Kit;

/// <summary>
/// Frame of an item's card. Each rarity has its own shape, so that it can be recognised without colours; money and chests have
/// no rarity and a golden frame.
/// </summary>
public sealed record CardSkin(RarityType Rarity) : Skin
{
    private static readonly Tone Slate = new(Color.Parse("#a9cbe0"), Color.Parse("#6c95b4"), Color.Parse("#46697f"));
    private static readonly Tone Azure = new(Color.Parse("#5cc4ff"), Color.Parse("#2378e8"), Color.Parse("#154e9e"));
    private static readonly Tone Purple = new(Color.Parse("#d08bff"), Color.Parse("#8a3be6"), Color.Parse("#5a1fa6"));

    private static readonly Tone Amber = new(Color.Parse("#ffd873"), Color.Parse("#f2941d"), Color.Parse("#b3560c"));

    public override float Ends => float.PositiveInfinity; // light and rays in the centre must not be stretched

    public Tone Tone => Rarity switch { RarityType.Epic => Purple, RarityType.Rare => Azure, RarityType.Uncommon => Slate, _ => Amber };

    public override void Draw(Painter painter, float width, float height)
    {
        using var outline = Shape(width, height);
        var canvas = painter.Canvas;
        painter.Shadow(4, 14, width - 8, height, 34, 22, KitColors.Shade.WithAlpha(0.35f));
        canvas.Save();
        canvas.Translate(0, 10);
        painter.Outline(outline, 9, KitColors.Ink);
        canvas.Restore();
        painter.Outline(outline, 9, KitColors.Ink);
        canvas.Save();
        canvas.Translate(0, 10);
        painter.Shape(outline, Tone.Lip);
        canvas.Restore();
        painter.Shape(outline, Tone.Top, Tone.Bottom);

        canvas.Save();
        canvas.ClipPath(outline, SKClipOperation.Intersect, true);
        if (Rarity is not RarityType.Uncommon)
            painter.Rays(width / 2, height * 0.44f, height, Color.White.WithAlpha(Rarity is RarityType.Epic ? 0.22f : 0.14f));
        painter.Glow(width / 2, height * 0.44f, width * 0.56f, Color.White.WithAlpha(0.6f));
        painter.Box(0, height * 0.62f, width, height * 0.4f, 0, KitColors.Shade.WithAlpha(0), KitColors.Shade.WithAlpha(0.5f));
        canvas.Translate(0, 5);
        painter.Outline(outline, 9, Color.White.WithAlpha(0.55f));
        canvas.Restore();
    }

    private SKPath Shape(float width, float height)
    {
        const float Round = 34;
        var (peak, cut) = (width / 2, 26f);
        return Rarity switch
        {
            RarityType.Epic => SKPath.ParseSvgPathData(
                $"M{Round} 0H{peak - 46}Q{peak - 26} 0 {peak - 14} -10Q{peak} -22 {peak + 14} -10Q{peak + 26} 0 {peak + 46} 0H{width - Round}Q{width} 0 {width} {Round}V{height - Round}Q{width} {height} {width - Round} {height}H{Round}Q0 {height} 0 {height - Round}V{Round}Q0 0 {Round} 0Z"),
            RarityType.Rare => SKPath.ParseSvgPathData(
                $"M{cut + 8} 0H{width - cut - 8}Q{width - cut} 0 {width - cut + 6} 6L{width - 6} {cut - 6}Q{width} {cut} {width} {cut + 8}V{height - cut - 8}Q{width} {height - cut} {width - 6} {height - cut + 6}L{width - cut + 6} {height - 6}Q{width - cut} {height} {width - cut - 8} {height}H{cut + 8}Q{cut} {height} {cut - 6} {height - 6}L6 {height - cut + 6}Q0 {height - cut} 0 {height - cut - 8}V{cut + 8}Q0 {cut} 6 {cut - 6}L{cut - 6} 6Q{cut} 0 {cut + 8} 0Z"),
            _ => SKPath.ParseSvgPathData(
                $"M{Round} 0H{width - Round}Q{width} 0 {width} {Round}V{height - Round}Q{width} {height} {width - Round} {height}H{Round}Q0 {height} 0 {height - Round}V{Round}Q0 0 {Round} 0Z"),
        };
    }
}
