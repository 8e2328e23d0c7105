namespace Farshot.Game.Modes;

/// <summary>The Survival event's settings for its matches.</summary>
public interface ISurvivalRules
{
    /// <summary>State of the opponents at the start of a round, from the second round on.</summary>
    IReadOnlyList<HealthProjectileSetup> HealthProjectile { get; }

    /// <summary>Id of the set from which the opponents are drawn.</summary>
    string EnemyConfigId { get; }

    /// <summary>Keys and trophies for each place, from the first.</summary>
    IReadOnlyList<int> MatchResultKeyPrizes { get; }
    IReadOnlyList<int> MatchResultPointsPrizes { get; }

    /// <param name="MinHealthNorm">Lower and upper limit of their remaining health, from 0 to 1.</param>
    /// <param name="MinHitProjectileCount">How many projectiles stick in them. The upper limit is excluded.</param>
    public sealed record HealthProjectileSetup(float MinHealthNorm, float MaxHealthNorm, int MinHitProjectileCount, int MaxHitProjectileCount);
}
