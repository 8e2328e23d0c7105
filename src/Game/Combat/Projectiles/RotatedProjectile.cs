using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Projectile that tumbles end over end, such as an axe: a fixed angle for each metre over the ground.</summary>
public sealed class RotatedProjectile : Projectile
{
    private Vector3 startAngles;
    private Quaternion steadyTurn;

    /// <summary>Range of the pitch at the impact, in degrees.</summary>
    public float MinHitAngle { get; set; } = 50;
    public float MaxHitAngle { get; set; } = 150;

    /// <summary>Degrees for each metre; adjusted for shots that will hit.</summary>
    public float RotationSpeed { get; set; } = 20;

    /// <summary>Adjusts the rotation speed so that the blade comes first at the given point.</summary>
    public void ArriveAt(Vector3 target, RandomSource random)
    {
        var way = target - Transform.WorldPosition;
        var distance = new Vector2(way.X, way.Z).Length() - 0.1f;
        if (distance <= 0) return;
        var pitch = Turn.AnglesOf(Transform.WorldRotation).X + distance * RotationSpeed;
        RotationSpeed += Shortest(random.Range(MinHitAngle, MaxHitAngle) - pitch) / distance;
    }

    public override void Shoot(Vector3 vector, float force)
    {
        startAngles = Turn.AnglesOf(Transform.WorldRotation);
        steadyTurn = Transform.WorldRotation;
        StabilizedChild.Live?.Transform.Rotation = Quaternion.Identity; // reset, since the last flight has left it rotated
        base.Shoot(vector, force);
    }

    protected override void TurnInFlight(Vector3 velocity)
    {
        Transform.WorldRotation = Turn.ByAngles(Shortest(startAngles.X + Way * RotationSpeed), startAngles.Y, startAngles.Z);
        StabilizedChild.Live?.Transform.WorldRotation = steadyTurn;
    }

    /// <summary>The blade sinks in, not the handle.</summary>
    protected override void TurnToStick(float slope)
    {
        var (middle, most) = (slope + (MinHitAngle + MaxHitAngle) / 2, (MaxHitAngle - MinHitAngle) / 2);
        var off = Shortest(startAngles.X + Way * RotationSpeed - middle);
        Transform.WorldRotation = Turn.ByAngles(middle + Math.Clamp(off, -most, most), startAngles.Y, startAngles.Z);
    }

    private static float Shortest(float degrees) => MathF.IEEERemainder(degrees, 360);
}
