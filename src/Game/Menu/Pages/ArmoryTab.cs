using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

public sealed class ArmoryTab(UIService uiService) : MainMenuElementBase<ArmoryTabView>(uiService)
{
    protected override string Address => nameof(ArmoryTabView);
    protected override UILayer Layer => UILayer.Base;
}

public sealed class ArmoryTabView : MainMenuViewBase;
