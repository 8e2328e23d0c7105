using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Aiming;

/// <summary>
/// Displays the player's previous shot while aiming: its aim line or, if enabled, its complete trajectory with a landing marker.
/// Hidden after the player has changed position, until the next shot.
/// </summary>
public sealed class SavedTrajectoryHandler : Component
{
    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private (Vector3 Point, Vector3 Normal)? landing;
    private Vector3? lastPosition;
    private bool isWholeFlight;
    private bool hasMoved;

    public required Line SavedLine { get; set; }

    /// <summary>Colours of a saved aim line, and of a complete trajectory.</summary>
    public Gradient AimColors { get; set; } = Color.White;
    public Gradient FlightColors { get; set; } = Color.White;

    public LastShotTrajectorySettings Settings { get; set; } = new();
    public LastShotLandingMarker? LandingMarker { get; set; }

    /// <summary>The fighter with which a saved aim line moves.</summary>
    [NotAuthored] public Transform? Owner { get; set; }

    private bool KeepsWholeFlight => configs.Get<GameplayRemoteConfig>().EnableLastShotFullTrajectory;

    /// <summary>Saves the shot that was just fired.</summary>
    /// <param name="direction">Actual direction of the shot, scatter included.</param>
    /// <param name="aim">Source of the aim line.</param>
    public void Save(Weapon weapon, float force, Vector3 direction, TrajectoryLineHandler aim)
    {
        lastPosition ??= Owner?.WorldPosition;
        (hasMoved, landing) = (false, null);
        LandingMarker?.HideMarker();
        isWholeFlight = KeepsWholeFlight && weapon is { ProjectileBlueprint: not null, ShootPoint: not null };
        SavedLine.Colors = isWholeFlight ? FlightColors : AimColors;
        (SavedLine.Width, SavedLine.WidthScale) = (aim.ActiveLine.Width, aim.ActiveLine.WidthScale);
        if (isWholeFlight) SaveFlight(weapon, force, direction);
        else SavedLine.Points = aim.LastLine;
    }

    /// <summary>Ends the saved trajectory at the projectile's actual landing point.</summary>
    public void ApplyActualLandingPoint(Vector3 point, Vector3 normal)
    {
        if (!KeepsWholeFlight) return;
        landing = (point, normal.LengthSquared() > 0.001f ? Vector3.Normalize(normal) : Vector3.UnitY);
        isWholeFlight = true;
        var points = SavedLine.Points;
        if (points.Length == 0) return;
        var last = points.Length - 1;
        while (last > 0 && Vector3.Distance(points[last - 1], point) <= Vector3.Distance(points[last], point)) last--;
        Vector3[] flown = [.. points[..last], point];
        SavedLine.Points = flown;
    }

    /// <summary>Call it when the fighter has changed position.</summary>
    public void NotifyMovementOccurred() => hasMoved = true;

    public void Show()
    {
        if (configs.Get<AimingSystemRemoteConfig>().HideTrajectoryLines) return;
        var here = Owner?.WorldPosition;
        if (!isWholeFlight && lastPosition is { } before && here is { } now && now != before) Shift(now - before);
        lastPosition = here;
        SavedLine.Enabled = !hasMoved;
        if (!hasMoved && isWholeFlight && Settings.ShowLandingMarker && landing is var (point, normal))
            LandingMarker?.SetLandingPoint(point, normal, Settings.LandingMarkerScale, Settings.LandingMarkerSurfaceOffset);
        else LandingMarker?.HideMarker();
    }

    public void Hide()
    {
        SavedLine.Enabled = false;
        LandingMarker?.HideMarker();
    }

    public void Clear()
    {
        SavedLine.Points = default;
        (landing, isWholeFlight) = (null, false);
        LandingMarker?.HideMarker();
    }

    protected override void OnEnable()
    {
        Clear();
        Hide();
    }

    private void SaveFlight(Weapon weapon, float force, Vector3 direction)
    {
        var along = direction.LengthSquared() > 0.001f ? Vector3.Normalize(direction) : weapon.ShootPoint!.Forward;
        Flight flight = new(weapon.ShootPoint!.WorldPosition, along * (force / weapon.ProjectileBlueprint!.Mass));
        var result = LastShotTrajectoryCalculator.Generate(physics, flight, Settings, layers.Mask(LayerNames.LastShotCollisionLayers));
        SavedLine.Points = LastShotTrajectoryCalculator.ResampleToResolution(result.Points, Settings.DisplayResolution);
        landing = (result.LandingPoint, result.LandingNormal);
    }

    private void Shift(Vector3 by)
    {
        Vector3[] moved = [.. SavedLine.Points];
        foreach (ref var point in moved.AsSpan()) point += by;
        SavedLine.Points = moved;
    }
}
