using Farshot.Game.App.Ads;
using Farshot.Game.Core;

namespace Farshot.Game.Shop.Popups;

/// <summary>Popup source: offers after a number of wins or of watched advertisements. Each milestone triggers once.</summary>
public sealed class MilestoneSource(IGameplayManager games, InterstitialPacing advertisements, OfferPopupSchedulerState state) : IOfferPopupSource
{
    public IEnumerable<QueueEntry> EnqueueOnLobbyArrival(EntryContext arrival) =>
    [
        .. Reached(Category.WinMilestone, arrival.Config.GlobalWinThresholds, games.GlobalGamesWon),
        .. Reached(Category.AdsMilestone, arrival.Config.GlobalAdsShownThresholds, advertisements.GlobalShownInterstitialCount),
    ];

    private IEnumerable<QueueEntry> Reached(Category category, IEnumerable<PopUpOffersRemoteConfig.MilestoneEntry> milestones, int progress) =>
        from milestone in milestones
        where milestone is { OfferId.Length: > 0 } && milestone.Threshold <= progress
        orderby milestone.Threshold
        where state.TryFire(category, milestone.OfferId, milestone.Threshold)
        select new QueueEntry(milestone.OfferId, category, milestone.Threshold);
}
