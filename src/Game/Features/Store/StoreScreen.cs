using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Menu.Pages;

namespace Farshot.Game.Features.Store;

/// <summary>The store's long page. Whoever sends the player here says which shelf he came for.</summary>
public sealed class StoreScreen : Component, IStoreScreen
{
    public required ScrollView Scroll { get; set; }
    public required Placement FreeShelf { get; set; }
    public required Placement GemShelf { get; set; }
    public required Placement ChestShelf { get; set; }

    public void SetScrollToMoney() => Scroll.BringIntoView(FreeShelf, seconds: 0);
    public void SetScrollToGems() => Scroll.BringIntoView(GemShelf, seconds: 0);
    public void SetScrollToSilverPod() => Scroll.BringIntoView(ChestShelf, seconds: 0);
}
