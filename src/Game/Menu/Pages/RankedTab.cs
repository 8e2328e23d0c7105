using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

/// <summary>Main menu page of the tourneys ("Cups"): the Ring Cup, survival and other entries. The feature registers the template of the view.</summary>
public sealed class RankedTab(UIService uiService) : MainMenuElementBase<RankedTabView>(uiService)
{
    protected override string Address => nameof(RankedTabView);
    protected override UILayer Layer => UILayer.Base;
}

public sealed class RankedTabView : MainMenuViewBase;
