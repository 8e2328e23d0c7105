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
    private const float CliffDistance = 11; // metres
    private const float Behind = 3.5f; // metres from the cameras to the anchor
    private const float Rise = 0.25f; // metres for each metre from the camera to a shot at a cliff
    private const float PredictStep = 0.05f; // seconds
    private const int PredictSteps = 60;

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private Vector3 target, start, way;
    private Vector3? cliff;
    private bool isPredicted;

    /// <summary>
    /// Look target of the projectile cameras: the anchor, but for a shot at a cliff a point above the projectile, so that the picture shows
    /// the fighter on the cliff and less of its rock.
    /// </summary>
    public SceneObject Sight { get; } = new("Sight");

    /// <summary>The followed shot; the last one, unless it was released.</summary>
    public Projectile? Projectile { get; private set; }

    /// <param name="target">Position of the target's feet: the anchor goes below it only where the projectile can still land.</param>
    /// <param name="staysWithTarget">The anchor does not pass the target either: the view stays there and turns after the shot.</param>
    public void Follow(Projectile projectile, Vector3 target, bool staysWithTarget = false)
    {
        (Projectile, this.target, start) = (projectile, target, projectile.CameraFollowPoint.WorldPosition);
        way = staysWithTarget ? (target - start) with { Y = 0 } : Vector3.Zero;
        (cliff, isPredicted) = (null, false);
        Copy();
    }

    /// <summary>Releases the projectile; the anchor keeps its position.</summary>
    public void ReleaseProjectile() => Projectile = null;

    /// <summary>Predicts where the shot strikes within the next seconds, and the length of its path until then.</summary>
    public (Hit Hit, float Path)? PredictImpact()
    {
        var solid = layers.Mask(LayerNames.Ground, LayerNames.Water, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle, LayerNames.Ragdoll);
        var from = Projectile!.CameraFollowPoint.WorldPosition;
        Flight flight = new(from, Projectile.Velocity);
        var length = 0f;
        for (var step = 1; step <= PredictSteps; step++)
        {
            var to = flight.At(step * PredictStep);
            if (physics.Raycast(from, to - from, Vector3.Distance(from, to), solid, where: Projectile.CanStrike) is { } hit) return (hit, length + hit.Distance);
            length += Vector3.Distance(from, to);
            from = to;
        }
        return null;
    }

    protected override void OnLateUpdate()
    {
        if (Projectile.Live is { IsFly: true }) Copy();
    }

    private void Copy()
    {
        var point = Projectile!.CameraFollowPoint;
        var place = point.WorldPosition;
        if (!isPredicted && Projectile.Velocity.LengthSquared() >= 1) PredictCliff();
        if (CanFollowTo(place)) (Transform.WorldPosition, Transform.WorldRotation) = (place, point.WorldRotation);
        Sight.Transform.WorldPosition = cliff is { } end ? place + Vector3.UnitY * RiseAt(place, end) : Transform.WorldPosition;
    }

    private void PredictCliff()
    {
        isPredicted = true;
        if (PredictImpact() is not { Hit: { Normal.Y: < 0.5f } hit } || hit.Shape.Object.Layer != layers[LayerNames.Ground]) return;
        var isBeforeTarget = Vector3.Dot(target - hit.Point, target - start) > 0; // not a house behind the target
        if (isBeforeTarget && hit.Point.Y < target.Y) cliff = hit.Point;
    }

    /// <summary>Height of the look target above the shot: grows from 30 to 10 metres before the cliff.</summary>
    private float RiseAt(Vector3 place, Vector3 end) =>
        Smooth.Step((30 - Vector3.Distance(place, end)) / 20) * Rise * (Behind + Vector3.Distance(place, Transform.WorldPosition));

    private bool CanFollowTo(Vector3 place) =>
        !(place.Y < target.Y && IsOverDeep(place))
        && !(cliff is { } end && Vector3.Distance(place, end) < CliffDistance)
        && !(way != Vector3.Zero && Vector3.Dot(place - start, way) > way.LengthSquared());

    private bool IsOverDeep(Vector3 place) =>
        physics.Raycast(place, -Vector3.UnitY, Deep,
            layers.Mask(LayerNames.Ground, LayerNames.Water, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle)) is null;
}
