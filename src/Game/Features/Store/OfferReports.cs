using Farshot.Game.Core.Scheduling;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;

namespace Farshot.Game.Features.Store;

/// <summary>Sends the analytics events of offers that are shown on a screen of their own.</summary>
public sealed class OfferReports(AnalyticsManager analytics, GameStateManager states)
{
    private string Context => GameStateHelper.StateToScreenId(states.CurrentState);

    public void SendShown(OfferData offer) =>
        analytics.Send("of.impression", ("offerType", "legacy"), ("offerId", offer.Id), ("showContext", Context));

    /// <param name="isConfirmed">The player's last answer was to buy the offer, even if that failed.</param>
    public void SendClosed(OfferData offer, bool isConfirmed) => analytics.Send(
        "of.closed",
        ("offerType", "legacy"),
        ("offerId", offer.Id),
        ("closeReason", isConfirmed ? "flow" : "user"),
        ("showContext", Context));
}
