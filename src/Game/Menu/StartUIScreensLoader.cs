using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Menu;

/// <summary>Stands in the main menu's scene and decides what is seen first: the lobby or, in a player's first games, the next match.</summary>
public sealed class StartUIScreensLoader : Component
{
    private const float SecondsUntilMatchmakingIsSeen = 1;

    [Inject] private readonly IMainMenuEntry menu = null!;
    [Inject] private readonly LoadingManager loading = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly IGameplayManager games = null!;

    public bool ShouldSkipLobby => games.GlobalGamesPlayed < configs.Get<GameRemoteConfig>().SkipLobbyUntilLevel;

    protected override void OnStart() => Enter().Forget();

    private async Task Enter()
    {
        await menu.PrepareToEnter();
        if (ShouldSkipLobby)
        {
            await Wait.While(() => loading.IsLoading, WhileAlive);
            if (await menu.FindMatch())
            {
                loading.HideLoadingScreens(SecondsUntilMatchmakingIsSeen);
                return;
            }
        }
        menu.EnterLobby();
    }
}
