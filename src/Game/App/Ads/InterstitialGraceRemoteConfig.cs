using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Ads;

/// <summary>Served number of first matches without interstitials.</summary>
public sealed record InterstitialGraceRemoteConfig : BaseRemoteConfig
{
    public int GraceCount { get; init; }
}
