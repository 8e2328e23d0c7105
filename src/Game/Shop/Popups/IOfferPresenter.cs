namespace Farshot.Game.Shop.Popups;

/// <summary>Shows an offer as a popup.</summary>
public interface IOfferPresenter
{
    /// <summary>Completes when the player has closed the popup. Returns false when it could not be shown.</summary>
    Task<bool> Show(OfferData offer);
}
