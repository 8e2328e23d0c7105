using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>Coordinate transformations of interface objects. The canvas is flat: a rotation about x or y makes an object narrower.</summary>
internal static class Space
{
    /// <summary>From the object's space, whose origin is the pivot, to its parent's.</summary>
    public static Matrix3x2 ToParent(Transform transform)
    {
        var (place, scale, rotation) = (transform.SettledPosition, transform.Scale, transform.Rotation);
        if (rotation.IsIdentity) return new(scale.X, 0, 0, scale.Y, place.X, place.Y);
        var turn = Matrix4x4.CreateFromQuaternion(rotation);
        return new(turn.M11 * scale.X, turn.M12 * scale.X, turn.M21 * scale.Y, turn.M22 * scale.Y, place.X, place.Y);
    }

    /// <summary>From the drawing space of a graphic (top left, y down) to the object's.</summary>
    public static Matrix3x2 FromTopLeft(Placement place) =>
        new(1, 0, 0, -1, -place.Pivot.X * place.SettledSize.X, (1 - place.Pivot.Y) * place.SettledSize.Y);

    /// <summary>From the space of an object's parent to the canvas.</summary>
    public static Matrix3x2 AboveToCanvas(SceneObject node)
    {
        var matrix = Matrix3x2.Identity;
        for (var above = node.Parent; above is not null; above = above.Parent) matrix *= ToParent(above.Transform);
        return matrix;
    }
}
