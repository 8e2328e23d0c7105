namespace Farshot.Game.Menu.Pages;

/// <summary>Navigation within the store, for other screens.</summary>
public interface IStoreScreen
{
    /// <summary>Called whenever the player has opened the page.</summary>
    void HandleShown();

    void SetScrollToChests();

    /// <summary>Scrolls to the free money, not to the packs that cost gems.</summary>
    void SetScrollToMoney();
    void SetScrollToGems();
}
