using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Projectile that points along its flight, such as an arrow or a spear, and spins about its axis.</summary>
public sealed class StraightProjectile : Projectile
{
    private const float RotationSpeed = 20; // degrees for each metre over the ground

    private Quaternion restTurn;

    /// <summary>Axis of the spin, in the mesh's space.</summary>
    public Vector3 RotationVector { get; set; } = Vector3.UnitY;

    protected override void OnCreate() => restTurn = MainRenderer?.Transform.Rotation ?? Quaternion.Identity;

    protected override void TurnInFlight(Vector3 velocity)
    {
        if (velocity.LengthSquared() < 1e-10f) return;
        Transform.WorldRotation = Turn.Towards(velocity);
        MainRenderer?.Transform.Rotation = restTurn * Turn.ByAngles(RotationVector * (RotationSpeed * Way));
    }
}
