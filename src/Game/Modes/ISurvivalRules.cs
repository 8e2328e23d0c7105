namespace Farshot.Game.Modes;

/// <summary>What the event around survivals settles for them.</summary>
public interface ISurvivalRules
{
    /// <summary>How opponents come out of the rounds before; the first stands for the second round.</summary>
    IReadOnlyList<HealthProjectileSetup> HealthProjectile { get; }

    /// <summary>Keys and trophies of the first place, the second and so on.</summary>
    IReadOnlyList<int> MatchResultKeyPrizes { get; }
    IReadOnlyList<int> MatchResultPointsPrizes { get; }

    /// <param name="MinHealthNorm">The least and the most of their health that is left, from 0 to 1.</param>
    /// <param name="MinHitProjectileCount">What may stick in them already. The upper limit is excluded.</param>
    public sealed record HealthProjectileSetup(float MinHealthNorm, float MaxHealthNorm, int MinHitProjectileCount, int MaxHitProjectileCount);
}
