using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Aiming;

/// <summary>
/// Displays the player's previous shot while aiming: its aim line or, if enabled, its complete trajectory, with a marker where it
/// landed and another one where it passed the opponent. Hidden after a fighter has changed position, until the next shot.
/// </summary>
public sealed class SavedTrajectoryHandler : Component
{
    private const float BehindOpponent = 0.5f; // metres: the opponent covers the marker of a shot that passed closely, not the other way round
    private const float BodyRadius = 0.9f; // around the middle of the body
    private const float Faint = 0.3f; // opacity behind the opponent, where the end of the flight looks as if the shot had fallen short

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    private (Vector3 Point, Vector3 Normal)? landing;
    private Vector3? lastPosition;
    private bool isWholeFlight;
    private bool hasMoved;

    public required Line SavedLine { get; set; }

    /// <summary>Colours of a saved aim line.</summary>
    public Gradient AimColors { get; set; } = Color.White;

    /// <summary>Outline of a complete trajectory, drawn wider behind it.</summary>
    public Line? FlightOutline { get; set; }
    public Color FlightColor { get; set; } = Color.White;
    public Color FlightOutlineColor { get; set; } = Color.Black;

    /// <summary>The width of a complete trajectory for each metre of its length, so that it looks equally wide from the player's place.</summary>
    public Curve FlightWidth { get; set; } = 0.005f;

    public LastShotTrajectorySettings Settings { get; set; } = new();
    public LastShotLandingMarker? LandingMarker { get; set; }
    public LastShotLandingMarker? PassMarker { get; set; }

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
        Hide();
        isWholeFlight = KeepsWholeFlight && weapon is { ProjectileBlueprint: not null, ShootPoint: not null };
        if (isWholeFlight)
        {
            SaveFlight(weapon, force, direction);
            return;
        }
        SavedLine.Points = aim.LastLine;
        SavedLine.Colors = AimColors;
        (SavedLine.Width, SavedLine.WidthScale) = (aim.ActiveLine.Width, aim.ActiveLine.WidthScale);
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

    /// <param name="target">The opponent's position.</param>
    public void Show(Vector3? target)
    {
        if (configs.Get<AimingSystemRemoteConfig>().HideTrajectoryLines) return;
        var here = Owner?.WorldPosition;
        if (!isWholeFlight && lastPosition is { } before && here is { } now && now != before) Shift(now - before);
        lastPosition = here;
        Hide();
        if (hasMoved) return;
        SavedLine.Enabled = true;
        if (isWholeFlight && SavedLine.Points.Length > 1) ShowFlight(target);
    }

    public void Hide()
    {
        SavedLine.Enabled = false;
        FlightOutline?.Enabled = false;
        LandingMarker?.HideMarker();
        PassMarker?.HideMarker();
    }

    public void Clear()
    {
        SavedLine.Points = default;
        (landing, isWholeFlight) = (null, false);
        Hide();
    }

    protected override void OnEnable() => Clear();

    private void SaveFlight(Weapon weapon, float force, Vector3 direction)
    {
        var along = direction.LengthSquared() > 0.001f ? Vector3.Normalize(direction) : weapon.ShootPoint!.Forward;
        Flight flight = new(weapon.ShootPoint!.WorldPosition, along * (force / weapon.ProjectileBlueprint!.Mass));
        var result = LastShotTrajectoryCalculator.Generate(physics, flight, Settings, layers.Mask(LayerNames.LastShotCollisionLayers));
        SavedLine.Points = LastShotTrajectoryCalculator.ResampleToResolution(result.Points, Settings.DisplayResolution);
        landing = (result.LandingPoint, result.LandingNormal);
    }

    private void ShowFlight(Vector3? target)
    {
        var points = SavedLine.Points;
        var length = Vector3.Distance(points[0], points[^1]);
        var pass = target is { } opponent ? FindPass(points, opponent) : null;
        (SavedLine.Width, SavedLine.WidthScale, SavedLine.Colors) = (FlightWidth, length, Fade(FlightColor));
        if (FlightOutline is { } outline)
        {
            outline.Enabled = true;
            outline.Points = points;
            (outline.Width, outline.WidthScale, outline.Colors) = (FlightWidth, 2 * length, Fade(FlightOutlineColor));
        }
        if (pass is var (passed, _)) PassMarker?.SetLandingPoint(passed, Vector3.Normalize((points[0] - passed) with { Y = 0 }), 1, 0);
        var isHit = target is { } feet && landing is { } end && Vector3.Distance(end.Point, feet + Vector3.UnitY * BodyRadius) < BodyRadius;
        if (isHit || !Settings.ShowLandingMarker || LandingMarker is not { } mark || landing is not var (point, normal)) return;
        mark.SetLandingPoint(point, normal, Settings.LandingMarkerScale, Settings.LandingMarkerSurfaceOffset);
        mark.Decal.Color = mark.Decal.Color.WithAlpha(pass is null ? 1 : Faint);

        Gradient Fade(Color color) // its beginning would cover the new aim line
        {
            var end = pass?.Share ?? 1;
            return new([(0, color)], [(0.2f * end, 0), (0.5f * end, 1), (end, 1), (end + 0.01f, Faint)]);
        }
    }

    /// <summary>The point where a trajectory passed the opponent, and the share of the line up to there; null when it ended before.</summary>
    private static (Vector3 Point, float Share)? FindPass(ReadOnlySpan<Vector3> points, Vector3 target)
    {
        var start = points[0];
        if (AimLineShaper.FlatForward(target - start) is not { } forward) return null;
        var distance = Reach(target) + BehindOpponent;
        if (Reach(points[^1]) <= distance) return null;
        var next = 1;
        while (Reach(points[next]) < distance) next++;
        var part = (distance - Reach(points[next - 1])) / (Reach(points[next]) - Reach(points[next - 1]));
        return (Vector3.Lerp(points[next - 1], points[next], part), (next - 1 + part) / (points.Length - 1));

        float Reach(Vector3 point) => Vector3.Dot(point - start, forward);
    }

    private void Shift(Vector3 by)
    {
        Vector3[] moved = [.. SavedLine.Points];
        foreach (ref var point in moved.AsSpan()) point += by;
        SavedLine.Points = moved;
    }
}
