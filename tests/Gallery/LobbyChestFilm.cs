using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Chests;
using Farshot.Game.Features.Rating;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The fifth win: the lobby's chest flies up and opens, and the player returns to the lobby with its rewards.</summary>
internal static class LobbyChestFilm
{
    public static readonly FilmEntry Film = new("chest-lobby", Start,
        [0.5, 0.9, 1.3, 1.42, 1.52, 1.62, 1.75, 1.95, 2.1, 2.5, 3.3, 3.65, 3.8, 4.2, 5.5, 6.6, 7.6, 8.2, 8.8, 9.15, 9.3, 9.45, 9.8, 10.3], Columns: 8)
    {
        Changes = static services => services.Add<LevelingCaseManager>(),
    };

    /// <summary>The same when the fifth win unlocks another arena, from the end of the loading screen.</summary>
    public static readonly FilmEntry NewArena = new("arena-new", static async game =>
    {
        game.Get<Preferences>().Set("LobbyArena", "MiamiTournament");
        var hasEntered = false;
        game.Get<GameStateManager>().OnMainMenuEntered += () => hasEntered = true;
        Start(game).Forget();
        await Wait.Until(() => hasEntered);
    }, [.. Enumerable.Range(0, 32).Select(static i => i * 0.12)], Columns: 8)
    {
        Changes = static services => services.Add<LevelingCaseManager>(),
    };

    /// <summary>Two chests opened one after the other.</summary>
    public static readonly FilmEntry Two = new("chest-two", static async game =>
    {
        await Start(game);
        game.Get<IRewardsManager>().TryReceive(new CasesGroupReward(Constants.Chests.SuperChest, 2), new("Gallery"));
    }, [0.15, 0.3, 0.7, 6.9, 7.3, 7.5, 7.6, 7.7, 7.8, 7.9, 8.1, 8.6, 9.6, 10.8, 12, 13.2], Columns: 8);

    private static async Task Start(HeadlessGame game)
    {
        var services = game.Host.Services;
        services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        services.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        for (var win = 0; win < 5; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 940, TransactionPayload.Default); // counts up when the coins arrive
        await services.Get<InventoryManager>().CacheEquippedItemAssets();
        await services.Get<LoadingManager>().LoadMainMenuScene();
        await Wait.Until(() => services.Get<GameStateManager>().IsMainMenuReady);
        Open(services).Forget();
    }

    private static async Task Open(Scope services)
    {
        ChestShow? show = null, before = null;
        while (true)
        {
            await Wait.Until(() => (show = services.Get<UIService>().TryGetScreen<ChestShow>()) is { Count.Text.Length: > 0 } && show != before);
            before = show;
            await Wait.Seconds(1.6);
            for (var cards = int.Parse(show!.Count.Text); cards >= 0; cards--)
            {
                show.NextCardButton.PointerClick(default);
                await Wait.Seconds(1.2);
            }
            show.CloseButton.PointerClick(default);
        }
    }
}
