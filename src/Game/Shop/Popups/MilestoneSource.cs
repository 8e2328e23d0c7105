using Farshot.Game.App.Ads;
using Farshot.Game.Core;

namespace Farshot.Game.Shop.Popups;

/// <summary>Offers that come when the player has won so many matches, or seen so many advertisements: each milestone once.</summary>
public sealed class MilestoneSource(IGameplayManager games, InterstitialPacing advertisements, OfferPopupSchedulerState state) : IOfferPopupSource
{
    public IEnumerable<QueueEntry> EnqueueOnLobbyArrival(EntryContext arrival) =>
    [
        .. Reached(Category.WinMilestone, arrival.Config.GlobalWinThresholds, games.GlobalGamesWon),
        .. Reached(Category.AdsMilestone, arrival.Config.GlobalAdsShownThresholds, advertisements.GlobalShownInterstitialCount),
    ];

    private IEnumerable<QueueEntry> Reached(Category category, IEnumerable<PopUpOffersRemoteConfig.MilestoneEntry> milestones, int progress) =>
        from milestone in milestones
        where milestone.Threshold <= progress
        orderby milestone.Threshold
        where state.TryFire(category, milestone.OfferId, milestone.Threshold)
        select new QueueEntry(milestone.OfferId, category, milestone.Threshold);
}
