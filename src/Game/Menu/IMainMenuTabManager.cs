using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu;

/// <summary>Navigation between the pages of the main menu.</summary>
public interface IMainMenuTabManager
{
    /// <summary>Raised when another page is shown, or none is left.</summary>
    event Action? OnTabChanged;

    /// <summary>Creates the first views. Completes when the lobby can be entered.</summary>
    Task PrepareToEnter();

    /// <summary>Navigates to a page and completes when it is shown. A locked page shows a message instead.</summary>
    Task SwitchToTab(GameState tab);
}
