using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Quality;

/// <summary>With which tier a machine begins, and whether it finds its own from there.</summary>
public sealed class QualityTierRemoteConfig : BaseRemoteConfig
{
    public int Tier { get; set; } = 2;

    /// <summary>The tier follows the frames that matches reach.</summary>
    public bool AdaptiveEnabled { get; set; }

    /// <summary>The first seconds of a match do not count: they still load.</summary>
    public float AdaptiveWarmupSeconds { get; set; } = 10;

    /// <summary>So many matches are left alone after a change.</summary>
    public int AdaptiveCooldownSessions { get; set; } = 3;

    /// <summary>Menus are drawn 30 times a second, which spares batteries.</summary>
    public bool OutOfMatchFpsCapEnabled { get; set; }

    public QualityProfile GetClampedTier() => (QualityProfile)Math.Clamp(Tier, (int)QualityProfile.Tier1, (int)QualityProfile.Tier5);
}
