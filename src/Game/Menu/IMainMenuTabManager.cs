using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Menu;

/// <summary>The pages of the main menu, for everybody who wants to lead there or to follow.</summary>
public interface IMainMenuTabManager
{
    /// <summary>Raised when a page has taken another one's place, or none is left.</summary>
    event Action? OnTabChanged;

    /// <summary>Makes what is seen first. Ends when the lobby can be entered.</summary>
    Task PrepareToEnter();

    /// <summary>Leads to a page and ends when it is there. A locked page says so and stays closed.</summary>
    Task SwitchToTab(GameState tab);
}
