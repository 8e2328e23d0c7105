using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu;

/// <summary>What the player sees of a part of the main menu. Hidden it is switched off, and nothing in it runs.</summary>
public abstract class MainMenuViewBase : UiScreenBase
{
    public virtual void Show() => Object.Active = true;
    public virtual void Hide() => Object.Active = false;
}
