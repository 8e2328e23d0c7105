namespace Farshot.Game.Combat.Aiming;

/// <summary>Launch parameters for which the table of angles is baked. <see cref="BakedTrajectory"/> converts it to the speed of each weapon.</summary>
public static class ShootingConstants
{
    /// <summary>Impulse: the sum of the weapon's and the fighter's.</summary>
    public const float ShootingForce = 25;

    public const float ProjectileMass = 1;

    /// <summary>Metres a second.</summary>
    public const float ShootingSpeed = ShootingForce / ProjectileMass;
}
