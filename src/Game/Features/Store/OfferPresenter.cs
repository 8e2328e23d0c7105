using Farshot.Engine;
using Farshot.Game.Items;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>Costumes are tried on by the player's own fighter, everything else comes as a popup.</summary>
public sealed class OfferPresenter(UIService ui, CharacterPreviewService previews, AnalyticsManager analytics) : IOfferPresenter
{
    public async Task<bool> Show(OfferData offer)
    {
        if (offer.Set is not ItemsSet.None) return await previews.ShowOffer(offer);
        var popup = ui.CreateScreen<OfferPopup>(nameof(OfferPopup));
        try
        {
            await popup.Present(offer);
            ui.ShowScreen(popup, UILayer.Overlay);
            analytics.Send("of.impression", ("offerId", offer.Id));
            await popup.WaitWhileActive;
            analytics.Send("of.closed", ("offerId", offer.Id), ("closeReason", popup.IsSold ? "flow" : "user"));
            return true;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"The offer {offer} cannot be seen", error);
            popup.Dispose();
            return false;
        }
    }
}
