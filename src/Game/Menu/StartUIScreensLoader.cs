using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Menu;

/// <summary>
/// Entry component of the main menu's scene. It shows the lobby or, in the first games of a new player, starts the next match
/// directly. Without a connection the lobby comes first, because no match can start.
/// </summary>
public sealed class StartUIScreensLoader : Component
{
    private const float SecondsUntilMatchmakingIsSeen = 1;

    [Inject] private readonly IMainMenuEntry menu = null!;
    [Inject] private readonly LoadingManager loading = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly IGameplayManager games = null!;
    [Inject] private readonly PlaneModeController connection = null!;

    public bool ShouldSkipLobby => games.GlobalGamesPlayed < configs.Get<GameRemoteConfig>().SkipLobbyUntilLevel;

    protected override void OnStart() => Enter().Forget();

    private async Task Enter()
    {
        await menu.PrepareToEnter();
        if (ShouldSkipLobby)
        {
            await Wait.While(() => loading.IsLoading, WhileAlive);
            if (connection.CheckIsOnline() && await menu.FindMatch())
            {
                loading.HideLoadingScreens(SecondsUntilMatchmakingIsSeen);
                return;
            }
        }
        menu.EnterLobby();
    }
}
