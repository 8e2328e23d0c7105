using System.Numerics;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Draws one layer: parents first, then their children in order.</summary>
internal readonly struct TreeDrawing(Painter painter, float canvasHeight)
{
    private const float Invisible = 0.002f;

    public void Draw(CanvasLayer layer)
    {
        var alpha = 1f;
        for (var above = layer.Object.Parent; above is not null; above = above.Parent)
            if (above.Get<Group>() is { } group) alpha *= group.Alpha;
        Matrix3x2 toPixels = new(painter.Scale, 0, 0, -painter.Scale, 0, canvasHeight * painter.Scale);
        Draw(layer.Object, layer, Space.AboveToCanvas(layer.Object) * toPixels, alpha);
    }

    private void Draw(SceneObject node, CanvasLayer layer, in Matrix3x2 parentToPixels, float alpha)
    {
        if (!node.Active) return;
        Mask? mask = null;
        foreach (var component in node.Components)
        {
            if (!component.IsRunning) continue;
            if (component is CanvasLayer other && other != layer) return;
            if (component is Group group) alpha *= group.Alpha;
            else if (component is Mask found) mask = found;
        }
        if (alpha < Invisible) return;

        var toPixels = Space.ToParent(node.Transform) * parentToPixels;
        if (node.Transform.Placement is not { } place)
        {
            foreach (var child in node.Children) Draw(child, layer, toPixels, alpha);
            return;
        }

        var boxToPixels = Space.FromTopLeft(place) * toPixels;
        if (mask is not { UsesGraphic: true }) DrawGraphics(node, place, boxToPixels, alpha);
        if (node.Children.Count == 0) return;
        if (mask is not null) BeginMask(mask, place, boxToPixels);
        foreach (var child in node.Children) Draw(child, layer, toPixels, alpha);
        if (mask is not null) EndMask(mask, node, place, boxToPixels);
    }

    private void DrawGraphics(SceneObject node, Placement place, in Matrix3x2 boxToPixels, float alpha)
    {
        foreach (var component in node.Components)
        {
            if (component is not Graphic { IsRunning: true } graphic || graphic.FillAmount <= 0.001f) continue;
            if (graphic.Color.A * alpha < Invisible) continue;
            var (width, height) = (place.SettledSize.X, place.SettledSize.Y);
            Use(boxToPixels);
            painter.Alpha = alpha;
            if (graphic.FillAmount < 1)
            {
                painter.Canvas.Save();
                painter.ClipToFilling(graphic.FillFrom, graphic.FillAmount, width, height);
            }
            graphic.Draw(painter, width, height);
            if (graphic.FillAmount < 1) painter.Canvas.Restore();
        }
    }

    private void BeginMask(Mask mask, Placement place, in Matrix3x2 boxToPixels)
    {
        Use(boxToPixels);
        if (mask.UsesGraphic)
        {
            painter.Canvas.SaveLayer();
            return;
        }
        painter.ClipTo(0, 0, place.SettledSize.X, place.SettledSize.Y, mask.Radius);
    }

    private void EndMask(Mask mask, SceneObject node, Placement place, in Matrix3x2 boxToPixels)
    {
        if (mask.UsesGraphic)
        {
            painter.Canvas.SaveLayer(Painter.KeepWhatIsBelow);
            DrawGraphics(node, place, boxToPixels, 1);
            painter.Canvas.Restore();
        }
        painter.Canvas.Restore();
    }

    private void Use(in Matrix3x2 toPixels)
    {
        SKMatrix matrix = new(toPixels.M11, toPixels.M21, toPixels.M31, toPixels.M12, toPixels.M22, toPixels.M32, 0, 0, 1);
        painter.Canvas.SetMatrix(in matrix);
    }
}
