using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Ads;

/// <summary>Served settings for interstitial advertisements. Disabled, none is ever shown automatically.</summary>
public sealed record AdsRemoteConfig : BaseRemoteConfig
{
    /// <summary>Grace period for new players: the playing time before the first interstitial, in seconds over all sessions.</summary>
    public bool EnableInterstitialGracePeriod { get; init; }
    public int InterstitialGracePeriodDuration { get; init; } = 600;

    /// <summary>Cooldown in seconds: up to the threshold of wins, and above it.</summary>
    public int InterstitialTimeout { get; init; } = 80;
    public int InterstitialTimeoutLevelThreshold { get; init; } = 10;
    public int SecondInterstitialTimeout { get; init; } = 80;

    /// <summary>A rewarded video also starts the cooldown.</summary>
    public bool NeedSetInterstitialCooldownAfterRv { get; init; }

    public int InterstitialMinWonLevels { get; init; }
    public int InterstitialMinPlayedLevels { get; init; }
}
