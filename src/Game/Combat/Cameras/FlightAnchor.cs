using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Follow target for the projectile cameras: moves with a projectile and stays where the flight ended, even if the projectile is
/// removed, so that the camera comes softly to rest. It does not follow a shot into the abyss, nor the last metres to a cliff, which would
/// fill the picture.
/// </summary>
public sealed class FlightAnchor : Component
{
    private const float Deep = 12; // metres
    private const float CliffDistance = 10; // metres

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private Vector3 target, start, way;

    /// <summary>The followed shot; the last one, unless it was released.</summary>
    public Projectile? Projectile { get; private set; }

    /// <param name="target">Position of the target's feet: the anchor goes below it only where the projectile can still land.</param>
    /// <param name="staysWithTarget">The anchor does not pass the target either: the view stays there and turns after the shot.</param>
    public void Follow(Projectile projectile, Vector3 target, bool staysWithTarget = false)
    {
        (Projectile, this.target, start) = (projectile, target, projectile.CameraFollowPoint.WorldPosition);
        way = staysWithTarget ? (target - start) with { Y = 0 } : Vector3.Zero;
        Copy();
    }

    /// <summary>Releases the projectile; the anchor keeps its position.</summary>
    public void ReleaseProjectile() => Projectile = null;

    protected override void OnLateUpdate()
    {
        if (Projectile.Live is { IsFly: true }) Copy();
    }

    private void Copy()
    {
        var point = Projectile!.CameraFollowPoint;
        var place = point.WorldPosition;
        if (place.Y < target.Y && IsOverDeep(place) || IsBeforeCliff(place)) return;
        if (way != Vector3.Zero && Vector3.Dot(place - start, way) > way.LengthSquared()) return;
        (Transform.WorldPosition, Transform.WorldRotation) = (place, point.WorldRotation);
    }

    private bool IsOverDeep(Vector3 place) =>
        physics.Raycast(place, -Vector3.UnitY, Deep,
            layers.Mask(LayerNames.Ground, LayerNames.Water, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle)) is null;

    /// <summary>The shot will strike the cliff below its target.</summary>
    private bool IsBeforeCliff(Vector3 place) =>
        physics.Raycast(place, Projectile!.Velocity, MathF.Min(CliffDistance, Vector3.Distance(place, target)),
            layers.Mask(LayerNames.Ground, LayerNames.Water)) is { Normal.Y: < 0.5f } cliff && cliff.Point.Y < target.Y;
}
