using Farshot.Game.Config.Remote;

namespace Farshot.Game.Shop.Popups;

/// <summary>Popup source: offers to remove advertisements after every few Ring Cups, alternately alone and in a pack.</summary>
public sealed class PostRankedNoAdsSource(OffersConfig offers, RemoteConfigsManager configs) : IOfferPopupSource
{
    private string? pending;

    /// <param name="completedBefore">The number of cups completed before this one.</param>
    public void NotifyRankedMatchEnded(int completedBefore)
    {
        var cadence = Math.Max(1, configs.Get<PopUpOffersRemoteConfig>().PostRankedNoAdsCadence);
        var choices = offers.GetOffers(OfferLists.NoAdsAfterCups);
        if (completedBefore % cadence == 0 && choices.Count > 0) pending = choices[completedBefore / cadence % choices.Count].Id;
    }

    public IEnumerable<QueueEntry> EnqueueOnLobbyArrival(EntryContext arrival)
    {
        if (pending is not { } offer) yield break;
        pending = null;
        yield return new(offer, Category.PostRankedNoAds);
    }
}
