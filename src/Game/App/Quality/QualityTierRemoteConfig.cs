using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Quality;

/// <summary>Served initial quality tier of a machine, and the settings for its adaptation.</summary>
public sealed record QualityTierRemoteConfig : BaseRemoteConfig
{
    public int Tier { get; init; } = 2;

    /// <summary>Initial tiers of machines without a graphics card, by the most processors for which each of them counts.</summary>
    public IReadOnlyDictionary<int, QualityProfile> SoftwareTiers { get; init; } = new Dictionary<int, QualityProfile>();

    /// <summary>Adapts the tier to the frame rate of the matches.</summary>
    public bool AdaptiveEnabled { get; init; }

    /// <summary>Seconds at the start of a match that are not measured, since assets are still loading.</summary>
    public float AdaptiveWarmupSeconds { get; init; } = 10;

    /// <summary>Number of matches after a change without another one.</summary>
    public int AdaptiveCooldownSessions { get; init; } = 3;

    /// <summary>Limits menus to 30 frames a second, to save energy.</summary>
    public bool OutOfMatchFpsCapEnabled { get; init; }

    public QualityProfile GetClampedTier() => (QualityProfile)Math.Clamp(Tier, (int)QualityProfile.Tier1, (int)QualityProfile.Tier5);

    /// <summary>The initial tier without a graphics card; null if there are enough processors for the usual one.</summary>
    public QualityProfile? GetSoftwareTier(int processors)
    {
        var suitable = SoftwareTiers.Where(tier => tier.Key >= processors);
        return suitable.Any() ? suitable.MinBy(static tier => tier.Key).Value : null;
    }
}
