using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.QuickUpgrade;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Store;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Publisher;
using Farshot.Game.Shop.Popups;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The lobby at every stage of a player's progress, with the features unlocked by then.</summary>
internal sealed class LobbySheet(Action<Localization> show) : Component
{
    [Inject] private readonly Localization texts = null!;

    public static readonly Entry[] All =
    [
        new MenuEntry("lobby-first-day", GameState.MainMenu)
        {
            Changes = static services =>
            {
            },
            Prepare = static services => services.Get<GameplayManager>().SetPlayerName("Robin"),
        },
        new MenuEntry("lobby-hint", GameState.MainMenu)
        {
            Prepare = static services =>
            {
                LeagueSheet.Meet(services, wins: 2);
                services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 400, TransactionPayload.Default);
            },
        },
        new MenuEntry("lobby-offers", GameState.MainMenu) { Prepare = static services => LeagueSheet.Meet(services, wins: 14) },
        new MenuEntry("lobby-no-ads", GameState.MainMenu, "DE")
        {
            Prepare = static services =>
            {
                services.Get<RemoteConfigsManager>().Change<MainScreenCleanupRemoteConfig>(static config => config with { NoAdsWidgetShow = true });
                services.Get<RemoteConfigsManager>().Change<AdsRemoteConfig>(static config => config with { IsEnabled = true });
                LeagueSheet.Meet(services, wins: 14);
            },
            Then = static game => game.World.GetAll<OffersBehaviour>().Single().Object.Children[1].Find("Offer")!.Require<Button>().PointerClick(default),
        },
        new MenuEntry("lobby-events", GameState.MainMenu)
        {
            Changes = static services =>
            {
                Add(services, LobbyPlace.Events, 20, TournamentTile.Build, static (tile, _) =>
                {
                    var view = tile.Require<TournamentTile>();
                    view.Show(TournamentLook.BullseyeBlitz, "1d 21h 5m", 0, 84);
                });
            },
            Prepare = static services =>
            {
                LeagueSheet.Meet(services, wins: 27);
                services.Get<TournamentsManager>().DebugTournamentId = "MiamiTournament";
                ClashSheet.Join(services, hours: 10, isFirst: true);
            },
        },
        new MenuEntry("lobby-busy", GameState.MainMenu) { Changes = Busy, Prepare = static services => Enrich(services, points: 22_275) },
        new MenuEntry("lobby-busy-german", GameState.MainMenu, "DE") { Changes = Busy, Prepare = static services => Enrich(services) },
        new MenuEntry("quick-upgrade", GameState.MainMenu)
        {
            Changes = Busy,
            Prepare = static services => Enrich(services),
            Then = static game => game.Get<UIService>().TryGetScreen<LobbyTabView>()!.Object.GetInTree<QuickUpgradeView>()!.UpgradeButton.PointerClick(default),
            Seconds = 0.65,
        },
        new MenuEntry("league-lobby", GameState.MainMenu)
        {
            Prepare = static services =>
            {
                LeagueSheet.Meet(services, wins: 15);
                LeagueSheet.Win(services, 1300);
            },
            Then = static _ => { },
            Seconds = 1.2,
        },
    ];

    /// <summary>Adds an object to the lobby and updates its state.</summary>
    public static void Add(ScopeBuilder services, LobbyPlace place, int order, Func<SceneObject> build, Action<SceneObject, Localization> show) =>
        services.Add(new LobbyWidget(place, order, () =>
        {
            var made = build();
            made.Add(new LobbySheet(texts => show(made, texts)));
            return made;
        }));

    /// <summary>Switches off the rating question and the offers, which would cover the lobby of an experienced player.</summary>
    public static void HidePopups(Scope services)
    {
        services.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
        services.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { PriorityOrder = [] });
    }

    protected override void OnStart() => show(texts);

    private static void Busy(ScopeBuilder services)
    {
        Add(services, LobbyPlace.Events, 20, TournamentTile.Build, static (tile, _) =>
        {
            var view = tile.Require<TournamentTile>();
            view.Show(TournamentLook.DamageDealer, "14h 32m 10s", 1307, 1338, unclaimed: 2);
        });
    }

    /// <summary>A player with 64 won duels.</summary>
    private static void Enrich(Scope services, int points = 0)
    {
        HidePopups(services);
        ArmorySheet.Own(services, 1480);
        LeagueSheet.Join(services, 4, 0.6f);
        LeagueSheet.Win(services, points);
        ClashSheet.Join(services, hours: 50.6, isFirst: true);
        services.Get<DiscoveryActionsSaveDataManager>().SaveData.AvailableDraws = 2;
    }
}
