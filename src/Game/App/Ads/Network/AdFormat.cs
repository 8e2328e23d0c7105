namespace Farshot.Game.App.Ads.Network;

public enum AdFormat
{
    /// <summary>Shown automatically.</summary>
    Interstitial,

    /// <summary>Watched for a reward.</summary>
    RewardedAd,
}
