using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Menu.Lobby.ArenaPanel;
using Farshot.Game.Quests.Tutorials;

namespace Farshot.Gallery;

/// <summary>From the tap on the lobby's main button to the duel, on each of the screens with such a button.</summary>
internal static class ToMatchFilm
{
    public static IEnumerable<Entry> Films =>
        from way in new (string Name, Func<MatchmakingRemoteConfig, MatchmakingRemoteConfig> Choose)[]
        {
            ("figures", static config => config), ("faces", static config => config with { IsAnimeRevampEnabled = true }),
            ("weapon", static config => config with { IsRevampEnabled = true }),
        }
        select new FilmEntry($"to-match-{way.Name}", game => Start(game, way.Choose), [.. Enumerable.Range(0, 32).Select(static i => i * 0.25)], Columns: 8);

    private static async Task Start(HeadlessGame game, Func<MatchmakingRemoteConfig, MatchmakingRemoteConfig> choose)
    {
        var services = game.Host.Services;
        var configs = services.Get<RemoteConfigsManager>();
        configs.Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        configs.Change(choose);
        services.Get<TutorialManager>().CompleteAll();
        await StartFromLobby(services);
    }

    /// <summary>Opens the lobby and, as soon as it is calm, taps its main button.</summary>
    public static async Task StartFromLobby(Scope services)
    {
        await services.Get<InventoryManager>().CacheEquippedItemAssets();
        await services.Get<LoadingManager>().LoadMainMenuScene();
        await Wait.Until(() => services.Get<GameStateManager>().IsMainMenuReady && services.Get<SchedulerSystem>().IsInIdle(true));
        await Wait.Seconds(1);
        services.Get<ArenaSelectionBehaviour>().TryStartMatch();
    }
}
