namespace Farshot.Game.Menu;

/// <summary>Entry point of the main menu after its scene has been loaded.</summary>
public interface IMainMenuEntry
{
    /// <summary>Prepares the menu's views.</summary>
    Task PrepareToEnter();

    /// <summary>Shows the lobby and hides the loading screen.</summary>
    void EnterLobby();

    /// <summary>Starts matchmaking like the lobby's main button, and returns whether a match follows.</summary>
    Task<bool> FindMatch();
}
