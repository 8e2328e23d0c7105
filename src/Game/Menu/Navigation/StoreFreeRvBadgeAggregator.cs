using Farshot.Engine;
using Farshot.Game.Shop.Providers;

namespace Farshot.Game.Menu.Navigation;

/// <summary>Badge state of the store: whether a free gift for a rewarded video is available.</summary>
public sealed class StoreFreeRvBadgeAggregator
{
    private readonly List<IOfferProvider> providers = [];

    public StoreFreeRvBadgeAggregator(OfferProviders offers)
    {
        foreach (var gift in new IOfferProvider[] { offers.Gift, offers.Gems, offers.Chest }) Register(gift);
    }

    /// <summary>Raised at every check, even without a change.</summary>
    public event Action<bool>? StoreFreeRvIndicatedChanged;

    public void Register(IOfferProvider? provider)
    {
        if (provider is null || providers.Contains(provider)) return;
        provider.OnOfferChanged += HandleOfferChanged;
        providers.Add(provider);
        Recompute();
    }

    public void Recompute() => StoreFreeRvIndicatedChanged.Raise(providers.Exists(static provider => provider.GetOfferData() is not null), this);

    private void HandleOfferChanged(IOfferProvider _) => Recompute();
}
