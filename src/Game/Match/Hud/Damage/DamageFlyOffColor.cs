namespace Farshot.Game.Match.Hud.Damage;

/// <summary>How hot the colour of a number is.</summary>
public static class DamageFlyOffColor
{
    /// <summary>From 0 for a scratch to 1 for a blow that takes <paramref name="maxRatio"/> of all health, or more.</summary>
    public static float GetT(float damage, float maxHealth, float maxRatio) =>
        maxHealth <= 0 || maxRatio <= 0 ? 0 : Math.Clamp(damage / maxHealth / maxRatio, 0, 1);
}
