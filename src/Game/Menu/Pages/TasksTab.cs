using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

public sealed class TasksTab(UIService uiService) : MainMenuElementBase<TasksTabView>(uiService)
{
    protected override string Address => nameof(TasksTabView);
    protected override UILayer Layer => UILayer.Base;
}

public sealed class TasksTabView : MainMenuViewBase;
