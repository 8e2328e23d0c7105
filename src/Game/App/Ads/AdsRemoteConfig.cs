using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Ads;

/// <summary>Served settings for interstitial advertisements. Disabled, none is ever shown automatically.</summary>
public sealed class AdsRemoteConfig : BaseRemoteConfig
{
    /// <summary>Grace period for new players: the playing time before the first interstitial, in seconds over all sessions.</summary>
    public bool EnableInterstitialGracePeriod { get; set; }
    public int InterstitialGracePeriodDuration { get; set; } = 600;

    /// <summary>Cooldown in seconds: up to the threshold of wins, and above it.</summary>
    public int InterstitialTimeout { get; set; } = 80;
    public int InterstitialTimeoutLevelThreshold { get; set; } = 10;
    public int SecondInterstitialTimeout { get; set; } = 80;

    /// <summary>A rewarded video also starts the cooldown.</summary>
    public bool NeedSetInterstitialCooldownAfterRv { get; set; }

    public int InterstitialMinWonLevels { get; set; }
    public int InterstitialMinPlayedLevels { get; set; }
}
