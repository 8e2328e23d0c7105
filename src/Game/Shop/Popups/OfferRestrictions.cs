using Farshot.Game.Core;
using Farshot.Game.Publisher;

namespace Farshot.Game.Shop.Popups;

/// <summary>Final check before an offer pops up: filters offers that are useless to the player or were seen too recently.</summary>
public sealed class OfferRestrictions(OffersConfig config, OffersManager offers, OfferTriggerStateStore history, IGameplayManager games,
    IAdFreePass adPass)
{
    /// <summary>Returns the result, and the reason unless it is a pass.</summary>
    public (RestrictionResult Result, string Reason) Evaluate(QueueEntry entry, in EntryContext arrival)
    {
        if (config.GetOfferByID(entry.OfferId) is not { } offer) return (RestrictionResult.Drop, "OfferRemovedFromConfigRestriction");
        if (offer.Kind is NoAdsOfferTypeAttribute && adPass.IsAdFree) return (RestrictionResult.Drop, "NoAdsOwnedRestriction");
        if (!offers.IsOffered(offer)) return (RestrictionResult.Drop, "OfferPurchasedRestriction");
        if (new EntryPermissionMask(arrival.Config.GetPermissions(entry.Category)).IsDisabledForAllEntryTypes)
            return (RestrictionResult.Drop, "CategoryDisabledRestriction");
        var (retrigger, shown) = (EffectiveRetrigger.Of(offer, arrival.Config), history.Get(offer.Id));
        if (retrigger.IsOver(shown.DisplayCount)) return (RestrictionResult.Drop, "RetriggerRestriction");
        if (offers.IsRestricted(offer)) return (RestrictionResult.Defer, "CurrencyPurchaseCooldownRestriction");
        return retrigger.IsTooSoon(shown.DisplayCount, games.GlobalGamesPlayed - shown.LastTriggerGameCount)
            ? (RestrictionResult.Defer, "RetriggerRestriction") : (RestrictionResult.Pass, "");
    }
}
