/*
 * Gives the solver one sphere, sized when its solid is built.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Farshot.Engine.Physics;

public sealed class SphereShape : Shape
{
    public float Radius { get; set; } = 0.5f;

    /// <summary>
    /// The largest axis counts: radius 0.5 at scale (1, 3, 2) gives 1.5.
    /// </summary>
    internal override IEnumerable<RigidBodyShape> Form(Vector3 scale) =>
        [new Jitter2.Collision.Shapes.SphereShape(Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)))];
}
