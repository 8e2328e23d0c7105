using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Weapons;

namespace Farshot.Game.Combat.Aiming;

/// <summary>All that helps the player to aim: the line, the mark where it leads, and the line of the shot before.</summary>
public sealed class TrajectoryRenderer : Component
{
    private ICharacter? owner;

    public TrajectoryLineHandler? Line { get; set; }
    public AimPointMarkerHandler? Marker { get; set; }
    public SavedTrajectoryHandler? Saved { get; set; }

    private ICharacter? Target => owner?.RootObject.GetInTree<IAimer>()?.Target;

    /// <summary>Works out the line of the shot that would be made now. Ask for it in every physics step.</summary>
    /// <param name="force">The impulse of the launch, the weapon's own included.</param>
    public void CalculateTrajectory(Weapon weapon, float force, bool shaped = true)
    {
        if (weapon is not { ProjectileBlueprint: { } projectile, ShootPoint: { } shootPoint }) return;
        var target = Target;
        Line?.Calculate(weapon, force, target, shaped);
        Flight flight = new(Line?.ShootOrigin ?? shootPoint.WorldPosition, shootPoint.Forward * (force / projectile.Mass));
        Marker?.UpdateMarker(flight, target?.RootObject.Transform.WorldPosition);
    }

    /// <summary>The shaped line of a shot, for a guide; empty when lines are not shaped. Copy it: the next call changes it.</summary>
    public ReadOnlySpan<Vector3> BuildShapedLine(Weapon weapon, float force) => Line is { } line ? line.BuildShapedLine(weapon, force, Target) : default;

    public void ShowTrajectory()
    {
        Marker?.Show();
        Line?.Show();
    }

    public void HideTrajectory()
    {
        Line?.Hide();
        Marker?.Hide();
    }

    public void ClearTrajectory() => Line?.Clear();

    /// <summary>Keeps the shot that has just been made, to be shown with the next one.</summary>
    public void SaveTrajectory(Weapon weapon, float force, Vector3 shotDirection)
    {
        if (Line is not null) Saved?.Save(weapon, force, shotDirection, Line);
    }

    public void ApplyActualLandingPoint(Vector3 point, Vector3 normal) => Saved?.ApplyActualLandingPoint(point, normal);
    public void ShowSavedTrajectory() => Saved?.Show();
    public void HideSavedTrajectory() => Saved?.Hide();
    public void NotifyMovementOccurred() => Saved?.NotifyMovementOccurred();

    protected override void OnEnable()
    {
        owner ??= Object.GetInParents<ICharacter>();
        Saved?.Owner = owner?.RootObject.Transform;
    }
}
