using System.Numerics;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Game.Features.Tourneys.Screens;

/// <summary>Draws the connecting lines of the bracket. The player's path to the cup is highlighted.</summary>
public sealed class BracketLines : Graphic
{
    private const float Round = 26;

    /// <summary>Start and end points, measured from the middle of the bracket, y up. A line runs vertically, horizontally, then vertically again.</summary>
    public required IReadOnlyList<(Vector2 From, Vector2 To, bool IsOwn)> Ways { get; set => Set(ref field, value); }

    public BracketLines() => IsHitTarget = false;

    protected override void Draw(Painter painter, float width, float height)
    {
        painter.Canvas.Save();
        painter.Canvas.Translate(width / 2, height / 2);
        foreach (var isOwn in new[] { false, true }) // the player's path is drawn on top
        {
            foreach (var way in Ways)
            {
                if (way.IsOwn != isOwn) continue;
                using var path = PathOf(way.From, way.To);
                painter.Outline(path, 22, KitColors.Ink);
                if (isOwn) painter.Outline(path, 40, Tone.Gold.Top.WithAlpha(0.22f));
                painter.Outline(path, 12, isOwn ? Tone.Gold.Top : Color);
            }
        }
        painter.Canvas.Restore();
    }

    private static SKPath PathOf(Vector2 from, Vector2 to)
    {
        var middle = -float.Lerp(from.Y, to.Y, 0.62f); // clear of the names
        using SKPathBuilder way = new();
        way.MoveTo(from.X, -from.Y);
        if (from.X != to.X && from.Y != to.Y)
        {
            way.ArcTo(new(from.X, middle), new(to.X, middle), Round);
            way.ArcTo(new(to.X, middle), new(to.X, -to.Y), Round);
        }
        way.LineTo(to.X, -to.Y);
        return way.Detach();
    }
}
