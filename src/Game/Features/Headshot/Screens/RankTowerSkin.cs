using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Skin of the tower in violet stone with a bone-white ramp. The player's storey is highlighted.</summary>
/// <param name="Own">The player's rank, from 0.</param>
public sealed record RankTowerSkin(RankTower Tower, int Own) : Skin
{
    private const int Steps = 28; // corners along half a turn of the ramp

    public override bool IsUncached => true; // the object caches it as a bitmap
    public override bool IsScenery => true;
    public override float Overhang => 160;

    public override void Draw(Painter painter, float width, float height)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(width / 2, height);
        canvas.Scale(1, -1); // y up, as in RankTower
        using var trunk = Trunk();
        painter.Outline(trunk, 12, KitColors.Ink);
        using var shading = Shading();
        painter.Shape(trunk, shading);
        canvas.Save();
        canvas.ClipPath(trunk, SKClipOperation.Intersect, true);
        Masonry(painter);
        canvas.Restore();
        for (var rank = 0; rank < Tower.Ranks; rank++) Ramp(painter, rank);
        Platform(painter);
        canvas.Restore();
    }

    private static SKPath Trunk()
    {
        using SKPathBuilder path = new();
        var (foot, top) = (RankTower.Foot, RankTower.RadiusAt(RankTower.Roof));
        path.MoveTo(-foot, 0);
        path.LineTo(-top, RankTower.Roof);
        path.LineTo(top, RankTower.Roof);
        path.LineTo(foot, 0);
        for (var i = 0; i <= Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (0.5f - (float)i / Steps));
            path.LineTo(foot * sin, -foot * RankTower.Tilt * cos);
        }
        path.Close();
        return path.Detach();
    }

    /// <summary>Gradient of a cylinder: lit from the left, dark on the right, with a slight rim light at the edge.</summary>
    private static SKShader Shading() => SKShader.CreateLinearGradient(new(-RankTower.Foot, 0), new(RankTower.Foot, 0),
        [HeadshotColors.WallShade.ToSkia(), HeadshotColors.Wall.ToSkia(), Color.Lerp(HeadshotColors.Wall, HeadshotColors.WallShade, 0.45f).ToSkia(),
            HeadshotColors.WallShade.ToSkia(), HeadshotColors.Dusk.ToSkia()],
        [0.02f, 0.32f, 0.62f, 0.9f, 1], SKShaderTileMode.Clamp);

    private void Masonry(Painter painter)
    {
        for (var rank = 0; rank < Tower.Ranks; rank++)
        {
            for (var course = 1; course < 3; course++)
            {
                using SKPathBuilder line = new();
                for (var i = 0; i <= Steps; i++)
                {
                    var at = Point(rank, i, 1, course / 3f);
                    if (i == 0) line.MoveTo(at.X, at.Y);
                    else line.LineTo(at.X, at.Y);
                }
                using var path = line.Detach();
                painter.Outline(path, 3, HeadshotColors.WallShade.WithAlpha(0.4f));
            }
            for (var stone = 1; stone < 12; stone++)
            {
                var course = stone % 3;
                var (low, high) = (Point(rank, stone * Steps / 12f, 1, course / 3f), Point(rank, stone * Steps / 12f, 1, (course + 1) / 3f));
                using SKPathBuilder line = new();
                line.MoveTo(low.X, low.Y);
                line.LineTo(high.X, high.Y);
                using var path = line.Detach();
                painter.Outline(path, 3, HeadshotColors.WallShade.WithAlpha(0.4f));
            }
        }
    }

    /// <summary>A point on the wall, at a number of storeys above the ramp.</summary>
    private Vector2 Point(int rank, float step, float reach, float above = 0)
    {
        var angle = MathF.PI * (step / Steps - 0.5f);
        var low = Tower.On(rank, angle, reach).At;
        return above == 0 ? low : Vector2.Lerp(low, Tower.On(rank + 1, angle, reach).At, above);
    }

    private void Ramp(Painter painter, int rank)
    {
        var isOwn = rank == Own;
        var scale = RankTower.ScaleAt(Tower.HeightOf(rank + 0.25f));
        var (depth, thickness) = (20 * scale, 20 * scale);
        using var top = Band(rank, 1, 1.09f, 0, depth);
        using var front = Band(rank, 1.09f, 1.09f, depth - 1, depth + thickness);
        using var shade = Band(rank, 1.02f, 1.02f, depth + thickness - 4, depth + thickness + 30 * scale);
        painter.Shape(shade, HeadshotColors.Night.WithAlpha(0.42f));
        painter.Outline(front, 9, KitColors.Ink);
        painter.Outline(top, 9, KitColors.Ink);
        painter.Shape(front, isOwn ? Tone.Gold.Lip : HeadshotColors.BoneShade * 0.86f);
        painter.Shape(top, isOwn ? Tone.Gold.Top : HeadshotColors.Bone);
    }

    /// <summary>Path of the strip between two lines around the tower, with a vertical offset for each.</summary>
    private SKPath Band(int rank, float innerReach, float outerReach, float innerDrop, float outerDrop)
    {
        using SKPathBuilder band = new();
        for (var i = 0; i <= Steps; i++)
        {
            var at = Point(rank, i, innerReach);
            if (i == 0) band.MoveTo(at.X, at.Y - innerDrop);
            else band.LineTo(at.X, at.Y - innerDrop);
        }
        for (var i = Steps; i >= 0; i--)
        {
            var at = Point(rank, i, outerReach);
            band.LineTo(at.X, at.Y - outerDrop);
        }
        band.Close();
        return band.Detach();
    }

    private static void Platform(Painter painter)
    {
        var radius = RankTower.RadiusAt(RankTower.Roof) * 1.16f;
        Disc(-40, 0.92f, 9, HeadshotColors.Violet.Lip);
        Disc(-24, 1, 9, HeadshotColors.BoneShade * 0.86f);
        Disc(0, 1, 6, HeadshotColors.Bone);
        Disc(0, 0.86f, 0, HeadshotColors.BoneShade);

        void Disc(float up, float size, float contour, Color color)
        {
            painter.Canvas.Save();
            painter.Canvas.Translate(0, RankTower.Roof + up);
            painter.Canvas.Scale(1, 0.19f);
            if (contour > 0) painter.Circle(0, 0, radius * size + contour, KitColors.Ink);
            painter.Circle(0, 0, radius * size, color);
            painter.Canvas.Restore();
        }
    }
}
