using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>The great moments picture by picture, as their movement is judged.</summary>
internal static class MotionFilm
{
    public static IEnumerable<Entry> All =>
    [
        // The best moments of three of them, and the others in even steps.
        ChestScene.Film with { Name = "film-chest", Moments = [0.35, 0.41, 1.93, 2.13, 2.2, 2.28, 2.4, 2.75, 5.85, 6.08, 7.12, 7.9], Columns = 6 },
        Film("film-promotion", LeagueSheet.Advance) with { Moments = [0.4, 1, 1.6, 2.3, 2.53, 2.6, 2.7, 3.2, 3.36, 3.46, 3.7, 4.1], Columns = 6 },
        Film("film-star", static () => Screen(Star())) with { Moments = [0.2, 0.36, 0.44, 0.5, 0.56, 0.62, 0.67, 0.72, 0.8, 0.95, 1.12, 1.6], Columns = 6 },
        Film("film-headshot", static () => EventSheet.Headshot(isClimbing: true), from: 1.2),
        Film("film-bracket", TourneySheet.Bracket, rate: 10),
        Film("film-podium", static () => CupScene.Podium(true), from: 1.2),
        Film("film-teams", Choice),
        Film("film-points", static () => TournamentSheet.Points(TournamentLook.DamageDealer)),
        Film("film-reward", static () => ChestScene.Reward()),
        Film("film-popup", Popup),
        Film("film-climb", static () => new("Nothing"), rate: 10) with { Build = Climb, Changes = static services => LobbySheet.AddLeague(services) },
    ];

    /// <param name="rate">Pictures a second.</param>
    private static FilmEntry Film(string name, Func<SceneObject> build, double from = 0, double rate = 15) => new(name, game =>
    {
        game.World.Open(build());
        return Task.CompletedTask;
    }, [.. Enumerable.Range(0, 36).Select(i => from + i / rate)], 12);

    /// <summary>A window comes, and is closed again.</summary>
    private static SceneObject Popup()
    {
        var scene = ChestScene.GoldInfo();
        scene.Components.Add(new Sample(static scene => Close(scene.GetInTree<Entrance>()!.Object).Forget()));
        return scene;

        static async Task Close(SceneObject popup)
        {
            await Wait.Seconds(0.8);
            Entrance.Leave(popup, popup.Destroy);
        }
    }

    /// <summary>The player joins the tigers, and thinks better of it.</summary>
    private static SceneObject Choice()
    {
        var page = ClashSheet.Teams(null);
        page.Components.Add(new Sample(static page => Choose(page.GetInTree<TeamSelectionView>()!).Forget()));
        return page;

        static async Task Choose(TeamSelectionView view)
        {
            await Wait.Seconds(0.8);
            view.Choose(first: false);
            await Wait.Seconds(0.8);
            view.Choose(first: true);
        }
    }

    /// <summary>The lobby after a duel that has brought points for the league.</summary>
    private static async Task Climb(HeadlessGame game)
    {
        var services = game.Host.Services;
        services.Get<RemoteConfigsManager>().Get<GameRemoteConfig>().SkipLobbyUntilLevel = 0;
        LeagueSheet.Meet(services, wins: 14);
        await services.Get<InventoryManager>().CacheEquippedItemAssets();
        await services.Get<LoadingManager>().LoadMainMenuScene();
        await Wait.Until(() => services.Get<GameStateManager>().IsMainMenuReady);
        await Wait.Seconds(1);
        game.World.GetAll<LeagueWidgetView>().Single().Climb(431_205, 3);
        services.Get<EventsManager>().Fire(new LobbyLeaguePanelFoldChanged(true)); // he ducks
    }

    private static SceneObject Star()
    {
        var screen = NewStarScreen.Build();
        screen.Components.Add(new StarSample());
        return screen;
    }

    private static SceneObject Screen(SceneObject screen) => new("Scene") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { screen } };

    private sealed class StarSample : Component
    {
        [Inject] private readonly ItemsManager items = null!;

        protected override void OnStart() => Object.Require<NewStarScreen>().Initialize(
            items.GetItem("AcademyStarAxe")!, "Academy Star Axe", 2, 1284, 1613, (StatIcons.Damage, 41), (StatIcons.Health, 96));
    }
}
