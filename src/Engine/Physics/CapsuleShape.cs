/*
 * Forms one upright solver capsule from Radius, Height and scale.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Farshot.Engine.Physics;

/// <summary>An upright capsule collider; Height includes both round ends.</summary>
public sealed class CapsuleShape : Shape
{
    public float Radius { get; set; } = 0.25f;
    public float Height { get; set; } = 1;

    internal override IEnumerable<RigidBodyShape> Form(Vector3 scale)
    {
        var radius = Radius * MathF.Max(scale.X, scale.Z);
        // The solver takes the length between the round ends: 1 high with radius 0.25 gives 0.5;
        // anything shorter stays at 0.001.
        return [new Jitter2.Collision.Shapes.CapsuleShape(radius, MathF.Max(Height * scale.Y - 2 * radius, 0.001f))];
    }
}
