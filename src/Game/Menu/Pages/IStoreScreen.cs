namespace Farshot.Game.Menu.Pages;

/// <summary>Navigation within the store, for other screens.</summary>
public interface IStoreScreen
{
    void SetScrollToGifts();
    void SetScrollToMoney();
    void SetScrollToGems();
}
