/*
 * Draws the rock first and the grass over its upper edge. Nearly all measures derive from the
 * width and height, with the thickness of the grass cap as a share of the width, so ledges of
 * different sizes keep their look.
 */
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.App.Loading;

/// <summary>Draws a pillar of rock with grass on top, at a scale for standing figures. Its foot fades into the mist.</summary>
public sealed record LedgeSkin : Skin
{
    private static readonly Color RockTop = Color.Parse("#d9925e");
    private static readonly Color RockBottom = Color.Parse("#8a5a78");
    private static readonly Color Crack = Color.Parse("#7a4a58");
    private static readonly Color GrassTop = Color.Parse("#9be052");
    private static readonly Color GrassBottom = Color.Parse("#43a83a");
    private static readonly Color GrassShade = Color.Parse("#2f7d3c");

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        var cap = width * 0.17f;
        // The rock starts at 0.6 of the cap's thickness, behind the grass, so no gap shows between
        // them.
        var (low, foot) = (cap * 0.6f, height);
        using var rock = Shape(
            $"M{width * 0.05f} {low}L{width * 0.1f} {height / 2}L{width * 0.2f} {foot}H{width * 0.82f}L{width * 0.88f} {height * 0.4f}L{width - 20} {low}Z");
        using var shade = Shape(
            $"M{width * 0.64f} {low}L{width * 0.7f} {height * 0.3f}L{width * 0.6f} {height * 0.55f}L{width * 0.66f} {foot}H{width}V{low}Z");
        using var light = Shape($"M0 {low}H{width * 0.26f}L{width * 0.2f} {height * 0.35f}L{width * 0.3f} {height * 0.7f}L{width * 0.24f} {foot}H0Z");
        // The outline comes before the fill, which then covers whatever part of it falls inside
        // the rock.
        painter.Outline(rock, 14, KitColors.Ink);
        painter.Shape(rock, RockTop, RockBottom);
        painter.Canvas.Save();
        // Shade and light reach out to the sides of the box, beyond the slanted rock; the clip
        // trims them to its shape.
        painter.Canvas.ClipPath(rock, SKClipOperation.Intersect, true);
        painter.Shape(shade, Crack.WithAlpha(0.42f));
        painter.Shape(light, Color.White.WithAlpha(0.2f));
        // The factor layer * 3 % 4 gives 0, 3, 2, 1, which scatters the cracks in height instead
        // of forming a staircase.
        for (var layer = 0; layer < 4; layer++)
            painter.Box(width * (0.2f + 0.17f * layer), cap * 1.7f + height * (0.1f + 0.19f * (layer * 3 % 4)), width * 0.2f, 9, 4.5f, Crack.WithAlpha(0.5f));
        // The clip has to end here, because the grass is wider than the rock.
        painter.Canvas.Restore();
        DrawGrass(painter, width, cap);
    }

    /// <summary>Tufts that hang over the edge.</summary>
    private static void DrawGrass(Painter painter, float width, float cap)
    {
        const int Tufts = 7;
        using SKPathBuilder outline = new();
        outline.AddRoundRect(new(new SKRect(0, 0, width, cap), cap * 0.42f));
        for (var tuft = 0; tuft < Tufts; tuft++)
        {
            // The factor tuft * 3 % 5 gives 0, 3, 1, 4, 2, 0, 3, so tufts hang between 0.22 and
            // 0.56 of the cap below it in an uneven pattern.
            var (x, reach) = (width * (tuft + 0.5f) / Tufts, cap * (0.22f + 0.34f * (tuft * 3 % 5) / 4));
            // Tufts are 0.156 of the width wide but only 0.143 apart, so neighbours overlap and
            // leave no gaps.
            outline.AddRoundRect(new(new SKRect(x - width * 0.078f, cap * 0.4f, x + width * 0.078f, cap + reach), width * 0.07f));
        }
        using var grass = outline.Detach();
        grass.FillType = SKPathFillType.Winding;
        painter.Outline(grass, 14, KitColors.Ink);
        painter.Shape(grass, GrassBottom, GrassShade);
        painter.Box(width * 0.02f, 4, width * 0.96f, cap * 0.6f, cap * 0.3f, GrassTop, GrassBottom);
        painter.Box(width * 0.06f, 10, width * 0.88f, cap * 0.13f, cap * 0.065f, Color.White.WithAlpha(0.35f));
    }

    /// <summary>
    /// SVG path data needs a decimal point; a culture with decimal commas would split the numbers.
    /// The caller disposes the path.
    /// </summary>
    private static SKPath Shape(FormattableString path) => SKPath.ParseSvgPathData(FormattableString.Invariant(path));
}
