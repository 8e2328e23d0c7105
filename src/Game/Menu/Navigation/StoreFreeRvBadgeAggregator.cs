using Farshot.Engine;
using Farshot.Game.Shop.Providers;

namespace Farshot.Game.Menu.Navigation;

/// <summary>Knows whether the store has something to give away for a video.</summary>
public sealed class StoreFreeRvBadgeAggregator
{
    private readonly List<IOfferProvider> providers = [];

    public StoreFreeRvBadgeAggregator(OfferProviders offers)
    {
        foreach (var gift in new IOfferProvider[] { offers.Gift, offers.Gems, offers.Chest }) Register(gift);
    }

    /// <summary>Raised at every look, also when nothing has changed.</summary>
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
