namespace Farshot.Game.Menu;

/// <summary>What happens when the main menu's scene has been opened.</summary>
public interface IMainMenuEntry
{
    /// <summary>Makes the menu ready to be seen.</summary>
    Task PrepareToEnter();

    /// <summary>Shows the lobby and lifts the loading screen.</summary>
    void EnterLobby();

    /// <summary>Looks for an opponent, as the lobby's main button does, and says whether a match is coming.</summary>
    Task<bool> FindMatch();
}
