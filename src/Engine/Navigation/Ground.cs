using System.Numerics;
using Farshot.Engine.Physics;

namespace Farshot.Engine.Navigation;

/// <summary>
/// Where people can stand and walk. It is read off the physics space in small squares, and only where somebody wants to go:
/// a level needs no preparation, and a wall that fell yesterday bars nobody's way today.
/// </summary>
public sealed class Ground(PhysicsSpace space)
{
    internal const float Cell = 0.25f;
    internal const float HighestStep = 0.3f;

    private const float BodyRadius = 0.3f;
    private const float BodyHeight = 1.7f;
    private const float Headroom = 1; // above the feet of whoever looks ahead: he sees the ground under a bridge, not the bridge
    private const float Deepest = 20;
    private static readonly float Steepest = MathF.Cos(42 * MathF.PI / 180);
    private static readonly Func<Shape, bool> IsScenery = static shape => shape.Solid is not Body { Limb: not null };

    internal List<JumpLink> Links { get; } = [];

    /// <summary>The whole way from one point to another, at once. A <see cref="Walker"/> spreads the search over frames.</summary>
    public (PathStatus Status, IReadOnlyList<PathPoint> Points) FindPath(Vector3 from, Vector3 to)
    {
        PathSearch search = new(this, from, to);
        search.Continue(int.MaxValue);
        return (search.Status, search.Points);
    }

    /// <summary>The height of the ground at a place, as someone near that height sees it; null where nobody can stand.</summary>
    public float? HeightAt(float x, float z, float near)
    {
        if (Under(new(x, near, z)) is not { } hit) return null;
        if (hit.Normal.Y < Steepest) return null;
        for (var height = HighestStep + BodyRadius; height <= BodyHeight - BodyRadius; height += BodyRadius * 1.5f)
            if (space.IsTouched(hit.Point + new Vector3(0, height, 0), BodyRadius, where: IsScenery)) return null;
        return hit.Point.Y;
    }

    /// <summary>What lies under somebody's feet.</summary>
    internal Hit? Under(Vector3 feet) => space.Raycast(feet + new Vector3(0, Headroom, 0), -Vector3.UnitY, Headroom + Deepest, where: IsScenery);
}
