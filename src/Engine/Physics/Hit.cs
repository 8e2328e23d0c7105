using System.Numerics;

namespace Farshot.Engine.Physics;

/// <summary>The result of a ray cast, a sphere cast or a projectile sweep.</summary>
/// <param name="Normal">Points out of the shape; zero when the start lay inside it.</param>
public readonly record struct Hit(Shape Shape, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Shape.Object;

    /// <summary>The body of the shape; null for a trigger.</summary>
    public Body? Body => Shape.Body;
}
