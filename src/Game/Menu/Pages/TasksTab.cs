using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Pages;

/// <summary>Main menu page of the daily tasks. The feature registers the template of the view.</summary>
public sealed class TasksTab(UIService uiService) : MainMenuElementBase<TasksTabView>(uiService)
{
    protected override string Address => nameof(TasksTabView);
    protected override UILayer Layer => UILayer.Base;
}

public sealed class TasksTabView : MainMenuViewBase;
