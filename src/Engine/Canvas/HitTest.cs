using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>Hit test of an interface tree, in reverse drawing order.</summary>
internal readonly struct HitTest(List<SceneObject> hits)
{
    public void Search(CanvasLayer layer, Vector2 point)
    {
        for (var above = layer.Object.Parent; above is not null; above = above.Parent)
            if (above.Get<Group>() is { BlocksHits: false }) return;
        if (Matrix3x2.Invert(Space.AboveToCanvas(layer.Object), out var toParent)) Search(layer.Object, layer, Vector2.Transform(point, toParent));
    }

    private void Search(SceneObject node, CanvasLayer layer, Vector2 inParent)
    {
        if (!node.Active || !Matrix3x2.Invert(Space.ToParent(node.Transform), out var toNode)) return;
        var point = Vector2.Transform(inParent, toNode);
        var place = node.Transform.Placement;
        var isInside = place is not null && Contains(place, point);
        foreach (var component in node.Components)
        {
            if (!component.IsRunning) continue;
            if (component is CanvasLayer other && other != layer) return;
            if (component is Group { BlocksHits: false }) return;
            if (component is Mask && !isInside) return;
        }
        for (var i = node.Children.Count - 1; i >= 0; i--)
        {
            if (place is null) node.Children[i].Transform.Placement?.SettleAll();
            Search(node.Children[i], layer, point);
        }
        if (!isInside) return;
        foreach (var component in node.Components)
        {
            if (component is not Graphic { IsRunning: true, IsHitTarget: true } graphic) continue;
            var (width, height) = (place!.SettledSize.X, place.SettledSize.Y);
            Vector2 fromTopLeft = new(point.X + place.Pivot.X * width, (1 - place.Pivot.Y) * height - point.Y);
            if (!graphic.Hits(fromTopLeft, width, height)) continue;
            hits.Add(node);
            return;
        }
    }

    private static bool Contains(Placement place, Vector2 point)
    {
        var (size, pivot) = (place.SettledSize, place.Pivot);
        return new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y).Contains(point);
    }
}
