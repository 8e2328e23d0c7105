using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

public sealed class RankedTab(UIService uiService) : MainMenuElementBase<RankedTabView>(uiService)
{
    protected override string Address => nameof(RankedTabView);
    protected override UILayer Layer => UILayer.Base;
}

public sealed class RankedTabView : MainMenuViewBase;
