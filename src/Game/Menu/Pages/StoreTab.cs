using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

/// <summary>Main menu page of the store. The feature registers the template of the view.</summary>
public sealed class StoreTab(UIService uiService) : MainMenuElementBase<StoreTabView>(uiService)
{
    protected override string Address => nameof(StoreTabView);
    protected override UILayer Layer => UILayer.Base;

    /// <summary>The store's contents; null while there is no store.</summary>
    public IStoreScreen? Screen => View?.LegacyView;

    protected override Task HandleAfterShow()
    {
        Screen?.HandleShown();
        return Task.CompletedTask;
    }
}

public sealed class StoreTabView : MainMenuViewBase
{
    public IStoreScreen? LegacyView { get; set; }
}
