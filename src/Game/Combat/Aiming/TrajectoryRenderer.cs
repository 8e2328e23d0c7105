using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Weapons;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Facade of the aiming aids: the aim line, the impact marker and the previous shot.</summary>
public sealed class TrajectoryRenderer : Component
{
    private ICharacter? owner;

    public TrajectoryLineHandler? Line { get; set; }
    public AimPointMarkerHandler? Marker { get; set; }
    public SavedTrajectoryHandler? Saved { get; set; }

    private ICharacter? Target => owner?.RootObject.GetInTree<IAimer>()?.Target;

    /// <summary>Updates the line for a shot fired now. Call it in every physics step.</summary>
    /// <param name="force">The impulse of the launch, the weapon's own included.</param>
    public void CalculateTrajectory(Weapon weapon, float force, bool shaped = true)
    {
        var target = Target;
        if (Line?.Calculate(weapon, force, target, shaped) is { } flight) Marker?.UpdateMarker(flight, target?.RootObject.Transform.WorldPosition);
    }

    /// <summary>The shaped line of a shot, for a guide; empty when shaping is off. Copy the result: the next call overwrites it.</summary>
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

    /// <summary>Saves the shot that was just fired, to be displayed with the next one.</summary>
    public void SaveTrajectory(Weapon weapon, float force, Vector3 shotDirection)
    {
        if (Line is not null) Saved?.Save(weapon, force, shotDirection, Line);
    }

    public void ApplyActualLandingPoint(Vector3 point, Vector3 normal) => Saved?.ApplyActualLandingPoint(point, normal);
    public void ShowSavedTrajectory() => Saved?.Show(Target?.RootObject.Transform.WorldPosition);
    public void HideSavedTrajectory() => Saved?.Hide();
    public void NotifyMovementOccurred() => Saved?.NotifyMovementOccurred();

    protected override void OnEnable()
    {
        owner ??= Object.GetInParents<ICharacter>();
        Saved?.Owner = owner?.RootObject.Transform;
    }
}
