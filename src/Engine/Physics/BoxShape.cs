using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Farshot.Engine.Physics;

/// <summary>A box collider; Size is its full width, height and depth.</summary>
public sealed class BoxShape : Shape
{
    public Vector3 Size { get; set; } = Vector3.One;

    internal override IEnumerable<RigidBodyShape> Form(Vector3 scale) => [new Jitter2.Collision.Shapes.BoxShape(Size * scale)];
}
