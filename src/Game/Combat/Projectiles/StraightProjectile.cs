using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Points where it flies, as an arrow and a spear do, and spins about itself.</summary>
public sealed class StraightProjectile : Projectile
{
    private const float RotationSpeed = 20; // degrees for each metre over the ground

    private Quaternion restTurn;

    /// <summary>About which of its mesh's axes it spins.</summary>
    public Vector3 RotationVector { get; set; } = Vector3.UnitY;

    protected override void OnCreate() => restTurn = MainRenderer?.Transform.Rotation ?? Quaternion.Identity;

    protected override void TurnInFlight(Vector3 velocity)
    {
        if (velocity.LengthSquared() < 1e-10f) return;
        Transform.WorldRotation = Turn.Towards(velocity);
        MainRenderer?.Transform.Rotation = restTurn * Turn.ByAngles(RotationVector * (RotationSpeed * Way));
    }
}
