using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu.Discovery;
using Farshot.Game.Menu.Lobby;

namespace Farshot.Game.Menu.Pages;

/// <summary>Lookup of the main menu's pages by game state.</summary>
public sealed class MenuPages(LobbyTab lobby, StoreTab store, RankedTab ranked, ArmoryTab armory, TasksTab tasks, DiscoveryTab discovery)
{
    private readonly OrderedDictionary<GameState, IMainMenuTab> pages = new()
    {
        [GameState.MainMenu] = lobby,
        [GameState.Store] = store,
        [GameState.Ranked] = ranked,
        [GameState.Armory] = armory,
        [GameState.DailyTasks] = tasks,
        [GameState.DiscoveryActions] = discovery,
    };

    public IMainMenuTab Lobby => lobby;
    public StoreTab Store => store;
    public IReadOnlyCollection<IMainMenuTab> All => pages.Values;

    /// <summary>Null while the player is not in the menu.</summary>
    public IMainMenuTab? Find(GameState state) => pages.GetValueOrDefault(state);

    public GameState StateOf(IMainMenuTab page) => pages.First(entry => entry.Value == page).Key;
}
