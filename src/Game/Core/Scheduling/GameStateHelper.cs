namespace Farshot.Game.Core.Scheduling;

/// <summary>Screen ids of game states in analytics.</summary>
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
}
