using System.Numerics;

namespace Farshot.Engine.Physics;

/// <summary>Where a ray, a cast sphere or a projectile met a shape.</summary>
/// <param name="Normal">Points out of the shape; without length when the start lay inside it.</param>
public readonly record struct Hit(Shape Shape, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Shape.Object;

    /// <summary>The body that the shape belongs to, or null when it is part of a trigger.</summary>
    public Body? Body => Shape.Body;
}
