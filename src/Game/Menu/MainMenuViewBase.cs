using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu;

/// <summary>Base of the views of the main menu. A hidden view is disabled, and nothing in it is updated.</summary>
public abstract class MainMenuViewBase : UiScreenBase
{
    public virtual void Show() => Object.Active = true;
    public virtual void Hide() => Object.Active = false;
}
