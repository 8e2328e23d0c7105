using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Ads;

/// <summary>When advertisements may come by themselves. Switched off, none ever does.</summary>
public sealed class AdsRemoteConfig : BaseRemoteConfig
{
    /// <summary>Whether somebody new plays so many seconds, over all his runs, before the first one.</summary>
    public bool EnableInterstitialGracePeriod { get; set; }
    public int InterstitialGracePeriodDuration { get; set; } = 600;

    /// <summary>Seconds between two, up to so many wins and beyond.</summary>
    public int InterstitialTimeout { get; set; } = 80;
    public int InterstitialTimeoutLevelThreshold { get; set; } = 10;
    public int SecondInterstitialTimeout { get; set; } = 80;

    /// <summary>A video watched for a reward counts as one.</summary>
    public bool NeedSetInterstitialCooldownAfterRv { get; set; }

    public int InterstitialMinWonLevels { get; set; }
    public int InterstitialMinPlayedLevels { get; set; }
}
