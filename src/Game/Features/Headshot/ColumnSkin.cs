using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.Headshot;

/// <summary>Skin of a podium column in the tower's stone.</summary>
public sealed record ColumnSkin(Tone Medal) : Skin
{
    private const float Flat = 0.2f; // flattening of the circles in perspective

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        var half = width / 2;
        var wall = half * 0.9f;
        painter.Box(half - wall - 6, 0, 2 * wall + 12, height, 0, KitColors.Ink);
        using SKPathBuilder outline = new();
        outline.AddRect(SKRect.Create(half - wall, 0, 2 * wall, height));
        using var trunk = outline.Detach();
        using var shading = Shading(half - wall, half + wall);
        painter.Shape(trunk, shading);
        Masonry(painter, half, wall, height);
        Disc(34, half + 6, KitColors.Ink);
        Disc(34, half, Medal.Lip);
        Disc(0, half + 6, KitColors.Ink);
        Disc(0, half, Medal.Top);
        Disc(0, half * 0.86f, HeadshotColors.Bone);
        Disc(2, half * 0.5f, HeadshotColors.BoneShade);

        void Disc(float y, float radius, Color color)
        {
            painter.Canvas.Save();
            painter.Canvas.Translate(half, y);
            painter.Canvas.Scale(1, Flat);
            painter.Circle(0, 0, radius, color);
            painter.Canvas.Restore();
        }
    }

    private static void Masonry(Painter painter, float middle, float wall, float height)
    {
        const float Course = 74;
        painter.ClipTo(middle - wall, 0, 2 * wall, height, 0);
        for (var y = 30f; y < height; y += Course)
        {
            using SKPathBuilder line = new();
            line.MoveTo(middle - wall, y);
            line.QuadTo(middle, y + 2 * wall * Flat, middle + wall, y);
            for (var stone = -2; stone <= 2; stone++)
            {
                var x = wall * MathF.Sin(0.5f * stone + (y / Course % 2 < 1 ? 0.25f : 0));
                var top = y + wall * Flat * (1 - x * x / wall / wall);
                line.MoveTo(middle + x, top);
                line.LineTo(middle + x, top + Course);
            }
            using var joints = line.Detach();
            painter.Outline(joints, 3, HeadshotColors.WallShade.WithAlpha(0.4f));
        }
        painter.Canvas.Restore();
    }

    private static SKShader Shading(float left, float right) => SKShader.CreateLinearGradient(new(left, 0), new(right, 0),
        [HeadshotColors.WallShade.ToSkia(), HeadshotColors.Wall.ToSkia(), HeadshotColors.WallShade.ToSkia()], [0, 0.35f, 1], SKShaderTileMode.Clamp);
}
