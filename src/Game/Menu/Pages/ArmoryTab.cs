using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

/// <summary>Main menu page of the armory. The feature registers the template of the view.</summary>
public sealed class ArmoryTab(UIService uiService) : MainMenuElementBase<ArmoryTabView>(uiService)
{
    protected override string Address => nameof(ArmoryTabView);
    protected override UILayer Layer => UILayer.Base;
}

public sealed class ArmoryTabView : MainMenuViewBase;
