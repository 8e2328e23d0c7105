using Farshot.Game.Core;
using Farshot.Game.Shop.Prices;

namespace Farshot.Game.Shop.Popups;

/// <summary>Looks at an offer once more before it comes: nobody is shown what he has, may not buy, or has just seen.</summary>
public sealed class OfferRestrictions(OffersConfig config, OffersManager offers, PurchasesManager purchases, OfferTriggerStateStore history,
    IGameplayManager games, Publisher.IAdFreePass adPass)
{
    /// <summary>The answer, and the reason for one that is no pass.</summary>
    public (RestrictionResult Result, string Reason) Evaluate(QueueEntry entry, in EntryContext arrival)
    {
        if (config.GetOfferByID(entry.OfferId) is not { } offer) return (RestrictionResult.Drop, "it is sold no more");
        if (offers.GetOfferExecution(offer)) return (RestrictionResult.Drop, "the player has it");
        if (new EntryPermissionMask(arrival.Config.GetPermissions(entry.Category)).IsDisabledForAllEntryTypes)
            return (RestrictionResult.Drop, "its kind never comes by itself");
        if (offer.Kind is NoAdsOfferTypeAttribute && adPass.IsAdFree) return (RestrictionResult.Drop, "the player sees no advertisements");
        var (retrigger, shown) = (EffectiveRetrigger.Of(offer, arrival.Config), history.Get(offer.Id));
        if (retrigger.IsOver(shown.DisplayCount)) return (RestrictionResult.Drop, "it has come often enough");
        if (offers.IsRestricted(offer)) return (RestrictionResult.Defer, "it may not be sold here");
        if (offer.Price is ItemPrice { ItemDataId: Constants.Currencies.Money } price && purchases.GetPriceStatus(price) is { IsAvailableToPurchase: false })
            return (RestrictionResult.Defer, "the player has not earned enough yet"); // it comes only once, and a few more duels bring the money
        return retrigger.IsTooSoon(shown.DisplayCount, games.GlobalGamesPlayed - shown.LastTriggerGameCount)
            ? (RestrictionResult.Defer, "it has just come") : (RestrictionResult.Pass, "");
    }
}
