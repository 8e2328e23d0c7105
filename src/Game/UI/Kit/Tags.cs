using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using SkiaSharp;

namespace Farshot.Game.UI.Kit;

/// <summary>Slightly slanted paper labels whose width follows the text.</summary>
public static class Tags
{
    public static TextPart Paper(string text, float height = 50, Picture? icon = null)
    {
        TextPart tag = new("Tag")
        {
            Components =
            {
                new Placement { SizeDelta = new(0, height), Fit = Fit.Width },
                new Surface { Skin = new TagSkin(), IsHitTarget = false },
                new HorizontalGroup { Padding = new(height * 0.66f, 0, height * 0.34f, 0), Spacing = 6 },
            },
            Transform = { Rotation = Turn.ByAngles(0, 0, 3) },
        };
        if (icon is not null) tag.Children.Add(Parts.Icon("Icon", icon, Placement.Sized(height * 0.82f, height * 0.82f)));
        tag.Children.Add(Parts.Label("Text", text, new TextStyle(height * 0.62f), new() { Fit = Fit.Both }));
        return tag;
    }

    /// <summary>Cardboard label with a hole for its string.</summary>
    private sealed record TagSkin : Skin
    {
        public override float Ends => 70;

        public override void Draw(Painter painter, float width, float height)
        {
            var (tip, half) = (height * 0.42f, height / 2);
            using var shape = SKPath.ParseSvgPathData(
                $"M{tip} 0H{width - 16}Q{width} 0 {width} 16V{height - 16}Q{width} {height} {width - 16} {height}H{tip}Q{tip - 8} {height} {tip - 14} {height - 8}L4 {half + 10}Q-4 {half} 4 {half - 10}L{tip - 14} 8Q{tip - 8} 0 {tip} 0Z");
            painter.Canvas.Save();
            painter.Canvas.Translate(0, 8);
            painter.Outline(shape, 14, KitColors.Shade.WithAlpha(0.2f));
            painter.Canvas.Restore();
            painter.Outline(shape, 9, KitColors.Ink);
            painter.Shape(shape, KitColors.PaperTop, KitColors.PaperBottom);
            painter.Circle(tip * 0.86f, half, height * 0.13f, KitColors.Ink);
            painter.Circle(tip * 0.86f, half, height * 0.07f, Color.Parse("#7a6fb0"));
        }
    }
}
