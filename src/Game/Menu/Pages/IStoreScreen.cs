namespace Farshot.Game.Menu.Pages;

/// <summary>What leads into the store asks it to show a part of itself.</summary>
public interface IStoreScreen
{
    /// <summary>Called whenever the player has opened the page.</summary>
    void HandleShown();

    void SetScrollToGifts();
    void SetScrollToMoney();
    void SetScrollToGems();
}
