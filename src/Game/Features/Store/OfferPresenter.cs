using Farshot.Engine;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>Opens a single offer: a costume as a preview on the player's fighter, everything else as a large card.</summary>
public sealed class OfferPresenter(UIService ui, CharacterPreviewService previews, OfferReports reports) : IOfferPresenter
{
    public async Task<bool> Show(OfferData offer) => await Present(offer, leadsToStore: false) is not null;

    /// <summary>For an offer that the player has clicked. True when the store should be opened next.</summary>
    public async Task<bool> ShowTapped(OfferData offer) => await Present(offer, leadsToStore: true) is true;

    /// <returns>Whether the player wants to continue to the store; null when the offer could not be shown.</returns>
    private async Task<bool?> Present(OfferData offer, bool leadsToStore)
    {
        if (offer.IsPreviewed) return await previews.ShowOffer(offer) ? false : null;
        var popup = ui.CreateScreen<OfferPopup>(nameof(OfferPopup));
        try
        {
            await popup.Present(offer, leadsToStore);
            if (popup.IsDestroyed) return null; // the player has changed the page meanwhile
            ui.ShowScreen(popup, UILayer.Overlay);
            reports.SendShown(offer);
            await popup.WaitWhileActive;
            reports.SendClosed(offer, popup.IsConfirmed);
            return popup.IsStoreWanted;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"The offer {offer} could not be shown", error);
            popup.Dispose();
            return null;
        }
    }
}
