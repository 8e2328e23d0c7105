using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Skin of a fluted pillar with a broken rim and moss, seen slightly from above. Objects on it stand at its upper edge.</summary>
/// <param name="Seed">Varies the damage.</param>
public sealed record BrokenPillarSkin(int Seed) : Skin
{
    private const float Flat = 0.17f;
    private const int Flutes = 9;
    private const float Drum = 190;

    public override float Ends => float.PositiveInfinity;

    public override void Draw(Painter painter, float width, float height)
    {
        var half = width / 2;
        var canvas = painter.Canvas;
        using var body = Body(width, height);
        painter.Outline(body, 12, KitColors.Ink);
        painter.Shape(body, SurvivalColors.Stone, SurvivalColors.StoneShade);
        canvas.Save();
        canvas.ClipPath(body, SKClipOperation.Intersect, true);
        for (var flute = 0; flute < Flutes; flute++)
        {
            var (left, right) = (Edge(flute + 0.18f), Edge(flute + 0.82f));
            painter.Box(left, 30, right - left, height, (right - left) / 2, SurvivalColors.StoneShade.WithAlpha(0.75f), SurvivalColors.Moss.WithAlpha(0.55f));
        }
        painter.Box(half * 1.3f, 0, half, height, 0, SurvivalColors.Night.WithAlpha(0.2f));
        painter.Box(half * 1.65f, 0, half, height, 0, SurvivalColors.Night.WithAlpha(0.24f));
        for (var y = Drum; y < height; y += Drum) Seam(painter, half, y);
        painter.Box(0, height * 0.45f, width, height * 0.55f, 0, SurvivalColors.Forest.WithAlpha(0), SurvivalColors.Forest);
        canvas.Restore();
        Top(painter, half);

        float Edge(float flute) => half - half * MathF.Cos(MathF.PI * flute / Flutes);
    }

    /// <summary>Outline of the pillar, with notches along the front of the rim.</summary>
    private SKPath Body(float width, float height)
    {
        var half = width / 2;
        using SKPathBuilder path = new();
        path.MoveTo(0, 0);
        for (var step = 0; step <= 14; step++)
        {
            var x = width * step / 14;
            var rim = half * Flat * MathF.Sqrt(MathF.Max(0, 1 - (x - half) * (x - half) / half / half));
            path.LineTo(x, rim);
        }
        Bite(path, width, 90 + 260 * QuasiRandom.X(Seed), -1);
        path.LineTo(width, height);
        path.LineTo(0, height);
        Bite(path, 0, 150 + 300 * QuasiRandom.Y(Seed), 1);
        path.Close();
        return path.Detach();
    }

    /// <summary>Adds a notch to a side of the outline: downwards on the right side, upwards on the left.</summary>
    private static void Bite(SKPathBuilder path, float x, float y, int side)
    {
        foreach (var (deep, along) in ((float, float)[])[(0, -58), (26, -40), (18, -14), (38, 10), (24, 34), (0, 52)])
            path.LineTo(x + side * deep, y - side * along);
    }

    private static void Seam(Painter painter, float half, float y)
    {
        using SKPathBuilder line = new();
        line.MoveTo(0, y);
        line.QuadTo(half, y + 2 * half * Flat, 2 * half, y);
        using var seam = line.Detach();
        painter.Outline(seam, 8, SurvivalColors.Night.WithAlpha(0.45f));
    }

    private void Top(Painter painter, float half)
    {
        using SKPathBuilder moss = new();
        const int Tongues = 7;
        moss.MoveTo(-half * 0.03f, 0);
        moss.ArcTo(SKRect.Create(-half * 0.03f, -half * Flat, half * 2.06f, 2 * half * Flat), 180, 180, false);
        for (var tongue = Tongues - 1; tongue >= 0; tongue--) // moss that hangs over the front edge
        {
            var (left, right) = (RimAt(half, (float)tongue / Tongues), RimAt(half, (tongue + 1f) / Tongues));
            var hanging = 26 + 44 * QuasiRandom.X(tongue * 3 + Seed);
            moss.CubicTo(right.X, right.Y + hanging, left.X, left.Y + hanging, left.X, left.Y + 4);
        }
        moss.Close();
        using var carpet = moss.Detach();
        painter.Outline(carpet, 11, KitColors.Ink);
        painter.Shape(carpet, Color.Parse("#8fd04c"), Color.Parse("#3f8f3a"));
        painter.Canvas.Save();
        painter.Canvas.Translate(half, -2);
        painter.Canvas.Scale(1, Flat);
        painter.Circle(0, 0, half * 0.94f, Color.Parse("#a9e05c"));
        painter.Circle(0, 12, half * 0.72f, Color.Parse("#5fa83e"));
        painter.Canvas.Restore();
    }

    /// <summary>A point of the front edge.</summary>
    private static (float X, float Y) RimAt(float half, float along) =>
        (half - half * 1.03f * MathF.Cos(MathF.PI * along), half * Flat * MathF.Sin(MathF.PI * along));
}
