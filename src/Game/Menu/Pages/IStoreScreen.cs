namespace Farshot.Game.Menu.Pages;

/// <summary>What leads into the store asks it to show a part of itself.</summary>
public interface IStoreScreen
{
    void SetScrollToGifts();
    void SetScrollToMoney();
    void SetScrollToGems();
}
