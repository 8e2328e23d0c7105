namespace Farshot.Game.Menu.Pages;

/// <summary>Navigation within the store, for other screens.</summary>
public interface IStoreScreen
{
    /// <summary>Called whenever the player has opened the page.</summary>
    void HandleShown();

    void SetScrollToGifts();
    void SetScrollToChests();
    void SetScrollToMoney();
    void SetScrollToGems();
}
