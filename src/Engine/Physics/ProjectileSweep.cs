using System.Numerics;
using Farshot.Engine.Models;
using Jitter2.LinearMath;

namespace Farshot.Engine.Physics;

/// <summary>
/// Continuous collision detection for projectiles: finds what the tip meets during one physics step. Other bodies moved in that
/// step as well, so a swinging arm is swept from its old place to its new one. Call it on <see cref="PhysicsSpace.Stepped"/>.
/// </summary>
public sealed class ProjectileSweep
{
    private const float FinestTurn = 6 * MathF.PI / 180; // a larger rotation within the step is tested in several pieces
    private const int MostPieces = 6;

    private readonly PhysicsSpace space;
    private readonly Func<Shape, bool> isAtRest;
    private Func<Shape, bool>? where;

    public ProjectileSweep(PhysicsSpace space)
    {
        this.space = space;
        isAtRest = shape => shape.Solid is not Body { HasMoved: true } && (where is null || where(shape));
    }

    /// <summary>The earliest hit on the tip's way. Its point is on the struck object as it is drawn now.</summary>
    /// <param name="where">Excludes shapes for which it is false, for instance the archer's own.</param>
    public Hit? Cast(Vector3 from, Vector3 to, uint mask = Layers.All, Func<Shape, bool>? where = null)
    {
        this.where = where;
        var length = Vector3.Distance(from, to);
        if (length < 1e-6f) return null;
        var first = space.Raycast(from, to - from, length, mask, where: isAtRest);
        foreach (var body in space.Moved)
        {
            if (body.Rigid is null) continue; // lost its shapes to an earlier hit in this step
            if ((mask >> body.Object.Layer & 1) == 0 || !IsNear(body, from, to)) continue;
            if (Meet(body, from, to) is { } hit && hit.Distance < (first?.Distance ?? float.MaxValue)) first = hit;
        }
        return first;
    }

    /// <summary>Cheap distance test before the exact one.</summary>
    private static bool IsNear(Body body, Vector3 from, Vector3 to)
    {
        var reach = body.Reach + Vector3.Distance(body.Previous.Position, body.Now.Position);
        var way = to - from;
        var nearest = Math.Clamp(Vector3.Dot(body.Now.Position - from, way) / MathF.Max(way.LengthSquared(), 1e-9f), 0, 1);
        return Vector3.DistanceSquared(from + way * nearest, body.Now.Position) <= reach * reach;
    }

    private Hit? Meet(Body body, Vector3 from, Vector3 to)
    {
        var (old, now) = (body.Previous, body.Now);
        var turn = 2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(old.Rotation, now.Rotation))));
        var pieces = Math.Min(MostPieces, 1 + (int)(turn / FinestTurn));
        var start = Seen(from, old);
        for (var piece = 1; piece <= pieces; piece++)
        {
            var time = (float)piece / pieces;
            Place then = new(Vector3.Lerp(old.Position, now.Position, time), Quaternion.Slerp(old.Rotation, now.Rotation, time));
            var end = Seen(Vector3.Lerp(from, to, time), then);
            Hit? first = null;
            foreach (var part in body.Rigid!.Shapes)
            {
                if (!part.LocalRayCast(start, end - start, out JVector normal, out var way) || way > 1) continue;
                var distance = (piece - 1 + way) / pieces * Vector3.Distance(from, to);
                var shape = body.ShapeOf(part);
                if (distance >= (first?.Distance ?? float.MaxValue) || where?.Invoke(shape) is false) continue;
                first = new(shape, body.ToDrawn(Vector3.Lerp(start, end, way)), Vector3.Transform(normal, now.Rotation), distance);
            }
            if (first is not null) return first;
            start = end;
        }
        return null;
    }

    private static Vector3 Seen(Vector3 point, Place from) => Vector3.Transform(point - from.Position, Quaternion.Conjugate(from.Rotation));
}
