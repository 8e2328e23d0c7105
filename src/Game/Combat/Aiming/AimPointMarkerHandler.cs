using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Impact marker: placed where the shot would first hit the level, or, without a hit, where it would pass the opponent.</summary>
public sealed class AimPointMarkerHandler : Component
{
    private const float Step = 0.1f; // seconds
    private const int Steps = 29;

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private float forwardDistance = 5;

    /// <summary>The marker variants; settings select the visible one.</summary>
    public IReadOnlyList<SceneObject> HighPointMarkers { get; set; } = [];

    /// <summary>Offset along the trajectory in metres, and position relative to that point.</summary>
    public float AlongTheLineOffset { get; set; }
    public Vector3 AimPointOffset { get; set; }

    /// <summary>Scale by the distance from the shooter in metres.</summary>
    public Curve AimPointScaleByDistance { get; set; } = 1;

    public float SphereCastRadius { get; set; } = 0.1f;
    public float MinYPosition { get; set; } = -20;

    private AimingSystemRemoteConfig Config => configs.Get<AimingSystemRemoteConfig>();

    /// <summary>The variant selected by settings, or else the first.</summary>
    private SceneObject? ActiveMarker => (HighPointMarkers.ElementAtOrDefault(Config.AimingIndicatorVariant) ?? HighPointMarkers.FirstOrDefault()).Live;

    public void Show()
    {
        ActiveMarker?.Active = Config.ShowHighPointMarker;
    }

    public void Hide()
    {
        for (var i = 0; i < HighPointMarkers.Count; i++) HighPointMarkers[i].Active = false; // no enumerator: runs in every physics step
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
