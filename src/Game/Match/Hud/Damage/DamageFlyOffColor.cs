namespace Farshot.Game.Match.Hud.Damage;

/// <summary>Colour scale of damage numbers.</summary>
public static class DamageFlyOffColor
{
    /// <summary>From 0 for minimal damage to 1 for a hit that takes <paramref name="maxRatio"/> of the maximum health, or more.</summary>
    public static float GetT(float damage, float maxHealth, float maxRatio) =>
        maxHealth <= 0 || maxRatio <= 0 ? 0 : Math.Clamp(damage / maxHealth / maxRatio, 0, 1);
}
