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

    public void SendClosed(OfferData offer, bool isSold) => analytics.Send(
        "of.closed",
        ("offerType", "legacy"),
        ("offerId", offer.Id),
        ("closeReason", isSold ? "flow" : "user"),
        ("showContext", Context));
}
