using Farshot.Game.Config.Remote;

namespace Farshot.Game.Shop;

/// <summary>Served list of the bundles in the store.</summary>
public sealed record ShopBundlesRemoteConfig : BaseRemoteConfig
{
    public IReadOnlyList<string> VisibleOfferIds { get; init; } =
    [
        "105fcff1-e6f0-4ddc-8656-db649629194c", "450dee78-7c46-4005-9d63-58d3cd32afa5",
        "856f8ee7-e94e-4a6a-a602-a24dbfe1fda7", "90ae7e27-d4b5-4268-bf67-115d1dc009cb",
    ];

    public IReadOnlyList<string> HiddenNoAdsOfferIds { get; init; } = [];

    public bool IsOfferWhitelisted(string offerId) => VisibleOfferIds.Contains(offerId);
    public bool IsNoAdsOfferHidden(string offerId) => HiddenNoAdsOfferIds.Contains(offerId);
}
