using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Formulas;
using Farshot.Game.Items.Economy;
using Farshot.Game.Shop.Popups;
using Farshot.Game.Shop.Prices;
using Farshot.Game.Shop.Providers;

namespace Farshot.Game.Shop;

/// <summary>Registers the services of prices, offers and their popups.</summary>
public static class ShopInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<ItemPriceHandler>();
        services.Add<PurchasesManager>();
        services.Add(static _ => OffersTable.Load());
        services.Add<DrawnOffers>();
        services.Add<OffersConfig>();
        services.Add(static scope => new FormulaVariable("{rvgems}",
            () => scope.Get<RemoteConfigsManager>().Get<NewEconomyOffersRemoteConfig>().RvGemPackGemAmount));
        services.Add<ExecutedOffers>();
        services.Add<LastChanceOffers>();
        services.Add<OffersManager>();
        services.Add<OfferProviderStateStore>();
        services.Add<OfferProviders>();
        services.Add<OfferPopupSchedulerState>();
        services.Add<OfferTriggerStateStore>();
        services.Add<OfferRestrictions>();
        services.Add<PostRankedNoAdsSource>();
        services.Add<MilestoneSource>();
        services.Add<InitialOfferSource>();
        services.Add<OfferPopupScheduler>();
    }
}
