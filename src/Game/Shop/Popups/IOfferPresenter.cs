namespace Farshot.Game.Shop.Popups;

/// <summary>Shows an offer over whatever the player does.</summary>
public interface IOfferPresenter
{
    /// <summary>Ends when the player has closed it. False when it could not be seen.</summary>
    Task<bool> Show(OfferData offer);
}
