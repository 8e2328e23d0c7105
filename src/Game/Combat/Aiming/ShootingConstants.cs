namespace Farshot.Game.Combat.Aiming;

/// <summary>Every weapon launches alike, so that one table of angles serves them all.</summary>
public static class ShootingConstants
{
    /// <summary>The impulse of a launch: the weapon's own and the fighter's.</summary>
    public const float ShootingForce = 25;

    public const float ProjectileMass = 1;

    /// <summary>Metres a second.</summary>
    public const float ShootingSpeed = ShootingForce / ProjectileMass;
}
