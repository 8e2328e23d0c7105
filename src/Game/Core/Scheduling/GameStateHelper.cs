namespace Farshot.Game.Core.Scheduling;

/// <summary>The tabs of the main menu by the names that navigation and reports use.</summary>
public static class GameStateHelper
{
    public static bool TryGetGameState(string screenId, out GameState state)
    {
        state = screenId switch
        {
            Constants.NavigationMenuScreenId => GameState.MainMenu,
            Constants.NavigationInventoryScreenId => GameState.Armory,
            Constants.NavigationStoreScreenId => GameState.Store,
            Constants.NavigationRankedScreenId => GameState.Ranked,
            Constants.NavigationDailyTasksScreenId => GameState.DailyTasks,
            _ => GameState.Empty,
        };
        return state is not GameState.Empty;
    }

    /// <summary>The name of a tab; empty for everything that is none.</summary>
    public static string StateToScreenId(GameState state) => state switch
    {
        GameState.MainMenu => Constants.NavigationMenuScreenId,
        GameState.Armory => Constants.NavigationInventoryScreenId,
        GameState.Store => Constants.NavigationStoreScreenId,
        GameState.Ranked => Constants.NavigationRankedScreenId,
        GameState.DailyTasks => Constants.NavigationDailyTasksScreenId,
        _ => "",
    };
}
