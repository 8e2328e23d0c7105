using System.Numerics;
using Farshot.Engine.Physics;

namespace Farshot.Engine.Navigation;

/// <summary>
/// The walkable ground, sampled from the physics space on a grid, lazily and only where a path is searched: a level needs no
/// baked navigation mesh, and a wall that has fallen no longer blocks the way.
/// </summary>
public sealed class Ground(PhysicsSpace space)
{
    internal const float Cell = 0.25f;
    internal const float HighestStep = 0.3f;

    private const float BodyRadius = 0.3f;
    private const float BodyHeight = 1.7f;
    private const float Headroom = 1; // above the walker's feet: under a bridge the ground is found, not the bridge
    private const float Deepest = 20;
    private static readonly float Steepest = MathF.Cos(42 * MathF.PI / 180);
    private static readonly Func<Shape, bool> IsScenery = static shape => shape.Solid is not Body { Limb: not null };

    internal List<JumpLink> Links { get; } = [];

    /// <summary>Finds the whole path at once. A <see cref="Walker"/> spreads the search over frames.</summary>
    public (PathStatus Status, IReadOnlyList<PathPoint> Points) FindPath(Vector3 from, Vector3 to)
    {
        PathSearch search = new(this, from, to);
        search.Continue(int.MaxValue);
        return (search.Status, search.Points);
    }

    /// <summary>The height of the walkable ground at a place, near a given height; null where there is none.</summary>
    public float? HeightAt(float x, float z, float near)
    {
        if (Under(new(x, near, z)) is not { } hit) return null;
        if (hit.Normal.Y < Steepest) return null;
        for (var height = HighestStep + BodyRadius; height <= BodyHeight - BodyRadius; height += BodyRadius * 1.5f)
            if (space.IsTouched(hit.Point + new Vector3(0, height, 0), BodyRadius, where: IsScenery)) return null;
        return hit.Point.Y;
    }

    /// <summary>The surface under a fighter's feet.</summary>
    internal Hit? Under(Vector3 feet) => space.Raycast(feet + new Vector3(0, Headroom, 0), -Vector3.UnitY, Headroom + Deepest, where: IsScenery);
}
