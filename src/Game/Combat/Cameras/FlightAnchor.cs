using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Cameras;

/// <summary>
/// Flies with a projectile and stays where the flight ended, whatever becomes of the projectile then: a camera that follows it
/// comes softly to rest. It looks after a shot that falls into the deep, and does not fall with it.
/// </summary>
public sealed class FlightAnchor : Component
{
    private const float Deep = 12; // metres

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private float lowest;
    private Vector3 start, way;

    /// <summary>The shot that it flies with; the last one, when nobody has let it go.</summary>
    public Projectile? Projectile { get; private set; }

    /// <param name="target">Who is shot at: below his feet it goes only where the projectile can still land.</param>
    /// <param name="staysWithTarget">It does not go past him either: the view stays on him and looks after the shot.</param>
    public void Follow(Projectile projectile, Vector3 target, bool staysWithTarget = false)
    {
        (Projectile, lowest, start) = (projectile, target.Y, projectile.CameraFollowPoint.WorldPosition);
        way = staysWithTarget ? (target - start) with { Y = 0 } : Vector3.Zero;
        Copy();
    }

    /// <summary>Stays here.</summary>
    public void LetGo() => Projectile = null;

    protected override void OnLateUpdate()
    {
        if (Projectile.Live is { IsFly: true }) Copy();
    }

    private void Copy()
    {
        var point = Projectile!.CameraFollowPoint;
        var place = point.WorldPosition;
        if (place.Y < lowest && IsOverDeep(place)) return;
        if (way != Vector3.Zero && Vector3.Dot(place - start, way) > way.LengthSquared()) return;
        (Transform.WorldPosition, Transform.WorldRotation) = (place, point.WorldRotation);
    }

    private bool IsOverDeep(Vector3 place) =>
        physics.Raycast(place, -Vector3.UnitY, Deep,
            layers.Mask(LayerNames.Ground, LayerNames.Water, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle)) is null;
}
