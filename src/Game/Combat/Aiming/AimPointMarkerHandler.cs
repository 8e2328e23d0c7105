using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Marks where the shot would first meet the level; when it meets nothing, where it would pass the opponent.</summary>
public sealed class AimPointMarkerHandler : Component
{
    private const float Step = 0.1f; // seconds
    private const int Steps = 29;

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private float forwardDistance = 5;

    /// <summary>The markers to choose from; settings say which is shown.</summary>
    public IReadOnlyList<SceneObject> HighPointMarkers { get; set; } = [];

    /// <summary>How many metres further along the flight it stands, and where it stands as seen from that point.</summary>
    public float AlongTheLineOffset { get; set; }
    public Vector3 AimPointOffset { get; set; }

    /// <summary>Its size by the distance from the shooter in metres.</summary>
    public Curve AimPointScaleByDistance { get; set; } = 1;

    public float SphereCastRadius { get; set; } = 0.1f;
    public float MinYPosition { get; set; } = -20;

    private AimingSystemRemoteConfig Config => configs.Get<AimingSystemRemoteConfig>();

    /// <summary>The one that settings name, or else the first.</summary>
    private SceneObject? ActiveMarker => (HighPointMarkers.ElementAtOrDefault(Config.AimingIndicatorVariant) ?? HighPointMarkers.FirstOrDefault()).Live;

    public void Show()
    {
        ActiveMarker?.Active = Config.ShowHighPointMarker;
    }

    public void Hide()
    {
        for (var i = 0; i < HighPointMarkers.Count; i++) HighPointMarkers[i].Active = false; // in every physics step, so without an enumerator
    }

    public void UpdateMarker(Flight flight, Vector3? target)
    {
        if (ActiveMarker is not { } marker) return;
        var hit = FindHit(flight);
        if (hit is null && target is { } feet) forwardDistance = Over(feet);
        var reach = hit is { } struck ? Over(struck) : forwardDistance;
        var place = (flight.PointAt(reach) ?? hit ?? flight.Start) + AimPointOffset;
        marker.Transform.WorldPosition = place;
        marker.Transform.Scale = new(AimPointScaleByDistance[Vector3.Distance(flight.Start, place)]);

        float Over(Vector3 point) => new Vector2(point.X - flight.Start.X, point.Z - flight.Start.Z).Length() + AlongTheLineOffset;
    }

    protected override void OnEnable() => Hide();

    private Vector3? FindHit(Flight flight)
    {
        var solid = layers.Mask(LayerNames.AimMarkerCollisionLayers);
        var before = flight.Start;
        for (var i = 1; i <= Steps; i++)
        {
            var point = flight.At(Step * i);
            if (point.Y < MinYPosition) return null;
            var way = point - before;
            if (physics.SphereCast(before, SphereCastRadius, way, way.Length(), solid) is { } hit) return hit.Point;
            before = point;
        }
        return null;
    }
}
