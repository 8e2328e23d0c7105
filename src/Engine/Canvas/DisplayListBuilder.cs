using System.Numerics;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Adds one layer to a display list: parents first, then their children in order. Invisible objects are skipped.</summary>
internal readonly struct DisplayListBuilder(Painter painter, CanvasLayer layer, DisplayList list)
{
    private const float Invisible = 0.002f;

    /// <summary>Adds the layer of a canvas of this size in units.</summary>
    public void Draw(Vector2 canvasSize)
    {
        var alpha = 1f;
        for (var above = layer.Object.Parent; above is not null; above = above.Parent)
            if (above.Get<Group>() is { } group) alpha *= group.Alpha;
        Matrix3x2 toPixels = new(painter.Scale, 0, 0, -painter.Scale, 0, canvasSize.Y * painter.Scale);
        Draw(layer.Object, Space.AboveToCanvas(layer.Object) * toPixels, alpha, SKRect.Create(canvasSize.X * painter.Scale, canvasSize.Y * painter.Scale));
    }

    private void Draw(SceneObject node, in Matrix3x2 parentToPixels, float alpha, SKRect visible)
    {
        if (!node.Active) return;
        BitmapCache? baked = null;
        foreach (var component in node.Components)
        {
            if (!component.IsRunning) continue;
            if (component is CanvasLayer other && other != layer) return;
            if (component is Group group) alpha *= group.Alpha;
            else if (component is BitmapCache found) baked = found;
        }
        if (alpha < Invisible) return;

        var toPixels = Space.ToParent(node.Transform) * parentToPixels;
        var isKept = baked is not null && !painter.IsBaking && node.Transform.Placement is { } place && Prepare(baked, node, place, toPixels, visible);
        if (isKept) DrawBaked(baked!, node.Transform.Placement!, toPixels, alpha, visible);
        else DrawContent(node, toPixels, alpha, visible);
    }

    private void DrawContent(SceneObject node, in Matrix3x2 toPixels, float alpha, SKRect visible)
    {
        if (node.Transform.Placement is not { } place)
        {
            foreach (var child in node.Children)
            {
                child.Transform.Placement?.SettleAll(); // without a Placement above it, it is not reached by the layout
                Draw(child, toPixels, alpha, visible);
            }
            return;
        }

        var boxToPixels = Space.FromTopLeft(place) * toPixels;
        var mask = node.Get<Mask>() is { IsRunning: true } found ? found : null;
        DrawGraphics(node, place, boxToPixels, alpha, visible);
        if (node.Children.Count == 0) return;
        if (mask is not null)
        {
            visible.Intersect(Bounds(place, boxToPixels, 0));
            if (visible.IsEmpty) return;
            list.BeginClip(mask, boxToPixels, place.SettledSize, visible);
        }
        foreach (var child in node.Children) Draw(child, toPixels, alpha, visible);
        if (mask is not null) list.EndClip();
    }

    private void DrawGraphics(SceneObject node, Placement place, in Matrix3x2 boxToPixels, float alpha, SKRect visible)
    {
        foreach (var component in node.Components)
        {
            if (component is not Graphic { IsRunning: true } graphic || graphic is HitArea || graphic.FillAmount <= 0.001f || graphic.Color.A * alpha < Invisible) continue;
            var bounds = SKRect.Intersect(visible, Bounds(place, boxToPixels, graphic.Overhang));
            if (!bounds.IsEmpty) list.Add(graphic, boxToPixels, place.SettledSize, alpha, bounds, Bounds(place, boxToPixels, 0));
        }
    }

    /// <summary>Updates the cached bitmap of an object. Returns false if the object must be drawn directly this time.</summary>
    private bool Prepare(BitmapCache baked, SceneObject node, Placement place, in Matrix3x2 toPixels, SKRect visible)
    {
        if (!baked.IsQuiet(place.Look) || !visible.IntersectsWith(Bounds(place, Space.FromTopLeft(place) * toPixels, baked.Margin))) return false;
        if (!baked.IsKept)
        {
            Bake(baked, node, place);
            painter.Remember(baked);
        }
        baked.LastUse = painter.FrameNumber;
        return baked.Pixels is not null;
    }

    private void DrawBaked(BitmapCache baked, Placement place, in Matrix3x2 toPixels, float alpha, SKRect visible)
    {
        var matrix = Space.FromTopLeft(place) * toPixels;
        if (matrix.M12 == 0 && matrix.M21 == 0 && MathF.Abs(matrix.M11 - painter.Scale) < 1e-4f)
        {
            var corner = Vector2.Transform(new(-baked.Margin), matrix); // aligned to whole pixels of the window while at rest
            matrix.M31 += MathF.Round(corner.X) - corner.X;
            matrix.M32 += MathF.Round(corner.Y) - corner.Y;
        }
        list.Add(baked, matrix, place.SettledSize, alpha, SKRect.Intersect(visible, Bounds(place, matrix, baked.Margin + 1)));
    }

    private void Bake(BitmapCache baked, SceneObject node, Placement place)
    {
        var topLayer = layer;
        var (width, height) = (place.SettledSize.X + 2 * baked.Margin, place.SettledSize.Y + 2 * baked.Margin);
        baked.Keep(painter.Bake(width, height, painter.Scale, brushes =>
        {
            Matrix3x2.Invert(Space.FromTopLeft(place), out var toBox);
            var toPixels = toBox * Matrix3x2.CreateTranslation(baked.Margin, baked.Margin) * Matrix3x2.CreateScale(brushes.Scale);
            var pixels = SKRect.Create(width * brushes.Scale, height * brushes.Scale);
            DisplayList content = new(brushes);
            content.Clear(pixels);
            new DisplayListBuilder(brushes, topLayer, content).DrawContent(node, toPixels, 1, pixels);
            content.Draw(pixels);
        }));
    }

    /// <summary>The bounding box of a rectangle, in pixels.</summary>
    private static SKRect Bounds(Placement place, in Matrix3x2 boxToPixels, float margin)
    {
        var size = place.SettledSize;
        var center = Vector2.Transform(size / 2, boxToPixels);
        var (halfWidth, halfHeight) = (size.X / 2 + margin, size.Y / 2 + margin);
        var x = MathF.Abs(boxToPixels.M11) * halfWidth + MathF.Abs(boxToPixels.M21) * halfHeight;
        var y = MathF.Abs(boxToPixels.M12) * halfWidth + MathF.Abs(boxToPixels.M22) * halfHeight;
        return new(center.X - x, center.Y - y, center.X + x, center.Y + y);
    }
}
