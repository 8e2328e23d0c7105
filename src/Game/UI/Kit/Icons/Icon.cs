using Farshot.Engine;
using Farshot.Engine.Canvas;
using SkiaSharp;

namespace Farshot.Game.UI.Kit.Icons;

/// <summary>
/// Vector icon in a box of 100 x 100, y down. Adds the common style: a dark outline around the whole figure, thicker at the
/// bottom, and light from above on every part.
/// </summary>
public sealed class Icon(params IEnumerable<IconPart> parts) : Drawing(Box + 2 * Margin, Box + 2 * Margin)
{
    private const float Box = 100;
    private const float Margin = 10;
    private const float Contour = 9;
    private const float ReliefContour = 6;

    public IReadOnlyList<IconPart> Parts { get; } = Fit([.. parts]);

    protected override void Draw(Painter painter)
    {
        painter.Canvas.Translate(Margin, Margin);
        foreach (var drop in (ReadOnlySpan<float>)[2, -2])
        {
            painter.Canvas.Translate(0, drop);
            foreach (var part in Parts)
                if (part.Kind is IconPart.Role.Body) painter.Outline(part.Path, Contour, KitColors.Ink);
        }
        foreach (var part in Parts) Draw(painter, part);
    }

    /// <summary>Scales figures that exceed the box to fit into it.</summary>
    private static IconPart[] Fit(IconPart[] parts)
    {
        var bounds = SKRect.Empty;
        foreach (var part in parts)
            if (part.Kind is not IconPart.Role.Mark) bounds = bounds.IsEmpty ? part.Path.TightBounds : SKRect.Union(bounds, part.Path.TightBounds);
        if (bounds is { Left: >= 0, Top: >= 0, Right: <= Box, Bottom: <= Box }) return parts;
        var scale = Math.Min(1, Box / Math.Max(bounds.Width, bounds.Height));
        return Array.ConvertAll(parts, part => part.Placed(scale, (Box / 2 - bounds.MidX) * scale, (Box / 2 - bounds.MidY) * scale));
    }

    private static void Draw(Painter painter, IconPart part)
    {
        if (part.Kind is IconPart.Role.Relief) painter.Outline(part.Path, ReliefContour, KitColors.Ink);
        painter.Shape(part.Path, part.Paint.Top, part.Paint.Bottom);
        if (part.Kind is IconPart.Role.Mark) return;
        painter.Canvas.Save();
        painter.Canvas.ClipPath(part.Path, SKClipOperation.Intersect, true);
        painter.Canvas.Translate(0, 2.5f);
        painter.Outline(part.Path, 5, Color.White.WithAlpha(0.32f));
        painter.Canvas.Translate(0, -5);
        painter.Outline(part.Path, 5, KitColors.Shade.WithAlpha(0.14f));
        painter.Canvas.Restore();
    }
}
