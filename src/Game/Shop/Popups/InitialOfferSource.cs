using Farshot.Game.Core;

namespace Farshot.Game.Shop.Popups;

/// <summary>Popup source: once per session an offer that the player has not taken yet, after a minimum number of matches.</summary>
public sealed class InitialOfferSource(OffersConfig config, OffersManager offers, OfferPopupSchedulerState state, OfferTriggerStateStore history,
    IGameplayManager games) : IOfferPopupSource
{
    private bool isConsumed;

    public IEnumerable<QueueEntry> EnqueueOnLobbyArrival(EntryContext arrival)
    {
        if (isConsumed || games.GlobalGamesPlayed < arrival.Config.WinsToShowInitialPopUp) yield break;
        if ((Pick(arrival, ignoresPause: false) ?? Pick(arrival, ignoresPause: true)) is not { } offer) yield break;
        isConsumed = true;
        yield return new(offer.Id, Category.InitialOffer);
    }

    /// <param name="ignoresPause">Also picks offers that should pause for some matches.</param>
    private OfferData? Pick(EntryContext arrival, bool ignoresPause) =>
        arrival.Config.InitialOfferIds.Select(config.GetOfferByID).OfType<OfferData>().FirstOrDefault(offer => CanPopUp(offer, arrival, ignoresPause));

    private bool CanPopUp(OfferData offer, EntryContext arrival, bool ignoresPause)
    {
        if (!offers.IsOffered(offer) || state.IsQueued(offer.Id, Category.InitialOffer)) return false;
        var (retrigger, shown) = (EffectiveRetrigger.Of(offer, arrival.Config), history.Get(offer.Id));
        return !retrigger.IsOver(shown.DisplayCount)
            && (ignoresPause || !retrigger.IsTooSoon(shown.DisplayCount, games.GlobalGamesPlayed - shown.LastTriggerGameCount));
    }
}
