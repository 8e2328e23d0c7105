namespace Farshot.Game.Core.Scheduling;

/// <summary>Screen ids of game states in analytics and saves.</summary>
public static class GameStateHelper
{
    /// <summary>The id of a page of the main menu; empty for every other state.</summary>
    public static string StateToScreenId(GameState state) => state switch
    {
        GameState.MainMenu => "Main Menu",
        GameState.Armory => "Inventory",
        GameState.Store => "Store",
        GameState.Ranked => "Tourney",
        GameState.DailyTasks => "Daily Tasks",
        _ => "",
    };

    /// <summary>The page of the main menu with an id; null for an unknown one.</summary>
    public static GameState? FindPage(string screenId) =>
        Enum.GetValues<GameState>().Where(state => screenId.Length > 0 && StateToScreenId(state) == screenId).Cast<GameState?>().FirstOrDefault();
}
