using Farshot.Game.App.Loading;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Menu.Lobby.ArenaPanel;

namespace Farshot.Game.Menu;

/// <summary>Enters the lobby or the next match after the main menu's scene was loaded.</summary>
public sealed class MainMenuEntry(IMainMenuTabManager tabs, GameStateManager states, ArenaSelectionBehaviour arena, LoadingManager loading) : IMainMenuEntry
{
    public Task PrepareToEnter() => tabs.PrepareToEnter();

    public void EnterLobby()
    {
        if (states.CurrentState is GameState.MainMenu) loading.HideLoadingScreens(); // the lobby was never left
        else states.SetState(GameState.MainMenu);
    }

    public Task<bool> FindMatch() => arena.FindMatch();
}
