namespace Farshot.Game.App.Ads.Network;

public enum AdFormat
{
    /// <summary>Comes by itself.</summary>
    Interstitial,

    /// <summary>Is watched for a reward.</summary>
    RewardedAd,
}
