namespace Farshot.Game.Combat.Aiming;

/// <summary>The launch for which the table of angles is made. <see cref="BakedTrajectory"/> converts it to the speed of each weapon.</summary>
public static class ShootingConstants
{
    /// <summary>The impulse: the weapon's own and the fighter's.</summary>
    public const float ShootingForce = 25;

    public const float ProjectileMass = 1;

    /// <summary>Metres a second.</summary>
    public const float ShootingSpeed = ShootingForce / ProjectileMass;
}
