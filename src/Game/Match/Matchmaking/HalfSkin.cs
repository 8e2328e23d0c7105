using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Background of one fighter's half of the screen, with light and rays. The lower half overlaps the upper one with a slanted edge.</summary>
/// <param name="Light">Horizontal position of the light, as a share of the width: behind the fighter.</param>
public sealed record HalfSkin(Tone Tone, float Light, bool IsLower) : Skin
{
    /// <summary>The maximum overhang of a half beyond its rectangle.</summary>
    public const float MostBeyond = 300;

    private const float Edge = 44; // width of the line between the halves
    private const float Overlap = 110; // the upper half continues below the edge of the lower one, with the opponent's feet

    /// <summary>Vertical offset of the edge at both sides, from its middle.</summary>
    public float Slant { get; init; } = 70;

    public int Rays { get; init; } = 16;

    /// <summary>The halves are side by side: the lower one is then the left one.</summary>
    public bool IsSideBySide { get; init; }

    public override bool IsUncached => true; // as large as the screen
    public override bool IsScenery => true;
    public override float Overhang => Overlap + (IsSideBySide ? 2 : 1) * Slant + Edge / 2;

    public override void Draw(Painter painter, float width, float height)
    {
        var (edge, start) = IsLower ? (0, width) : (height + Overlap, -Overlap);
        Vector2 from, to;
        using SKPathBuilder outline = new();
        if (IsSideBySide)
        {
            (from, to) = (new(start + 2 * Slant, -60), new(start - 2 * Slant, height + 60));
            var side = IsLower ? -60 : width + 60;
            outline.AddPoly([new(from.X, from.Y), new(to.X, to.Y), new(side, to.Y), new(side, from.Y)]);
        }
        else
        {
            (from, to) = (new(-60, edge + Slant), new(width + 60, edge - Slant));
            var side = IsLower ? height + 60 : -60;
            outline.AddPoly([new(from.X, from.Y), new(to.X, to.Y), new(to.X, side), new(from.X, side)]);
        }
        using var shape = outline.Detach();
        DrawEdge(painter, from, to, Edge, KitColors.Ink);
        painter.Shape(shape, Tone.Top, Tone.Bottom);
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        var (x, y) = (width * Light, height * 0.5f);
        painter.Rays(x, y, width * 1.3f, Color.White.WithAlpha(0.1f), Rays);
        painter.Glow(x, y, height * 0.72f, Color.White.WithAlpha(0.6f));
        painter.Box(-MostBeyond, height * 0.55f, width + 2 * MostBeyond, height * 0.8f, 0, Tone.Lip.WithAlpha(0), Tone.Lip.WithAlpha(0.75f));
        canvas.Restore();
        DrawEdge(painter, from, to, 12, Tone.Gold.Top);
    }

    /// <summary>
    /// Draws the visible edge as a rotated box. The outline of a shape as large as the screen would be rasterised on the processor, into new
    /// textures in each frame while it moves.
    /// </summary>
    private static void DrawEdge(Painter painter, Vector2 from, Vector2 to, float thickness, Color color)
    {
        var way = to - from;
        painter.Canvas.Save();
        painter.Canvas.Translate(from.X, from.Y);
        painter.Canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
        painter.Box(0, -thickness / 2, way.Length(), thickness, 0, color);
        painter.Canvas.Restore();
    }
}
