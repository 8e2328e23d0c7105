using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>One fighter's half of the screen, full of light and rays. The lower half ends above in a slanted edge, over the upper one.</summary>
/// <param name="Light">Where the light stands, as a part of the width: behind the fighter.</param>
public sealed record HalfSkin(Tone Tone, float Light, bool IsLower) : Skin
{
    /// <summary>So far beyond its rectangle a half reaches at most.</summary>
    public const float MostBeyond = 300;

    private const float Overlap = 110; // so far the upper half goes on below the lower one, with the opponent's feet

    /// <summary>How far the edge rises and falls beside the middle.</summary>
    public float Slant { get; init; } = 70;

    public int Rays { get; init; } = 16;

    /// <summary>The halves stand side by side: the lower one is the left one then.</summary>
    public bool IsAside { get; init; }

    public override bool IsPassing => true; // as large as the screen

    public override void Draw(Painter painter, float width, float height)
    {
        var (edge, start) = IsLower ? (0, width) : (height + Overlap, -Overlap);
        using var shape = SKPath.ParseSvgPathData(IsAside
            ? string.Create(CultureInfo.InvariantCulture, $"M{start + 2 * Slant} -60L{start - 2 * Slant} {height + 60}H{(IsLower ? -60 : width + 60)}V-60Z")
            : string.Create(CultureInfo.InvariantCulture, $"M-60 {edge + Slant}L{width + 60} {edge - Slant}V{(IsLower ? height + 60 : -60)}H-60Z"));
        painter.Outline(shape, 44, KitColors.Ink);
        painter.Shape(shape, Tone.Top, Tone.Bottom);
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.ClipPath(shape, SKClipOperation.Intersect, true);
        var (x, y) = (width * Light, height * 0.5f);
        painter.Rays(x, y, width * 1.3f, Color.White.WithAlpha(0.1f), Rays);
        painter.Glow(x, y, height * 0.72f, Color.White.WithAlpha(0.6f));
        painter.Box(-MostBeyond, height * 0.55f, width + 2 * MostBeyond, height * 0.8f, 0, Tone.Lip.WithAlpha(0), Tone.Lip.WithAlpha(0.75f));
        canvas.Restore();
        painter.Outline(shape, 12, Tone.Gold.Top);
    }
}
