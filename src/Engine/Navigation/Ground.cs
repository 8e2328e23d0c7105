using System.Numerics;
using Farshot.Engine.Physics;

namespace Farshot.Engine.Navigation;

/// <summary>
/// Walkable ground, sampled from the physics space on a grid during a search. Levels need no baked navigation mesh, and destroyed obstacles
/// no longer block paths.
/// </summary>
public sealed class Ground(PhysicsSpace space)
{
    internal const float Cell = 0.25f;
    internal const float HighestStep = 0.3f;

    private const float BodyRadius = 0.3f;
    private const float BodyHeight = 1.7f;
    private const float Headroom = 1; // above the feet of the walker, so that a bridge overhead is not found
    private const float Deepest = 20;
    private static readonly float Steepest = MathF.Cos(42 * MathF.PI / 180);
    private static readonly Func<Shape, bool> IsScenery = static shape => shape.Solid is not Body { Limb: not null };

    internal List<JumpLink> Links { get; } = [];

    /// <summary>Finds a complete path at once. A <see cref="Walker"/> distributes the search over several frames.</summary>
    public (PathStatus Status, IReadOnlyList<PathPoint> Points) FindPath(Vector3 from, Vector3 to)
    {
        PathSearch search = new(this, from, to);
        search.Continue(int.MaxValue);
        return (search.Status, search.Points);
    }

    /// <summary>Height of the walkable ground at a position, close to a given height; null where there is none.</summary>
    public float? HeightAt(float x, float z, float near)
    {
        if (Under(new(x, near, z)) is not { } hit) return null;
        if (hit.Normal.Y < Steepest) return null;
        for (var height = HighestStep + BodyRadius; height <= BodyHeight - BodyRadius; height += BodyRadius * 1.5f)
            if (space.IsTouched(hit.Point + new Vector3(0, height, 0), BodyRadius, where: IsScenery)) return null;
        return hit.Point.Y;
    }

    /// <summary>The surface below a fighter's feet.</summary>
    internal Hit? Under(Vector3 feet) => space.Raycast(feet + new Vector3(0, Headroom, 0), -Vector3.UnitY, Headroom + Deepest, where: IsScenery);
}
