/*
 * Forms one solver cylinder from Radius, Height and the scale; the larger horizontal scale sets
 * the radius, so it stays round.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Farshot.Engine.Physics;

/// <summary>An upright cylinder collider.</summary>
public sealed class CylinderShape : Shape
{
    public float Radius { get; set; } = 0.5f;
    public float Height { get; set; } = 1;

    internal override IEnumerable<RigidBodyShape> Form(Vector3 scale) =>
        [new Jitter2.Collision.Shapes.CylinderShape(Height * scale.Y, Radius * MathF.Max(scale.X, scale.Z))];
}
