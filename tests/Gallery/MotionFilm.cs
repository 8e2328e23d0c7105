using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.Chests;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Leagues.Screens;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Items;
using Farshot.Game.Match.Results;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Lobby.ArenaPanel;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;
using Farshot.Game.UI.Tweening;

namespace Farshot.Gallery;

/// <summary>Important animations frame by frame, to judge their motion.</summary>
internal static class MotionFilm
{
    public static IEnumerable<Entry> All =>
    [
        // Selected moments of three of them, and the others in regular steps.
        ChestScene.Film with { Name = "film-chest", Moments = [0.35, 0.41, 1.93, 2.13, 2.2, 2.28, 2.4, 2.75, 5.85, 6.08, 7.12, 7.9], Columns = 6 },
        new FilmEntry("film-promotion", Promote, [0.4, 1, 1.6, 2.3, 2.53, 2.6, 2.7, 3.2, 3.36, 3.46, 3.7, 4.1], Columns: 6),
        Film("film-bracket", static () => TourneySheet.Bracket(SceneNames.Tournament), rate: 4),
        new FilmEntry("film-teams", Choose, [.. Enumerable.Range(0, 18).Select(static i => i / 7.5)], 6),
        new FilmEntry("film-boost", Boost, [0.2, 0.45, 0.65, 0.72, 0.8, 0.9, 1, 1.1, 1.3, 1.8], Columns: 5),
        Film("film-points", static () => TournamentSheet.Points(TournamentLook.DamageDealer)),
        new FilmEntry("film-costume", WinCostume, [0.1, 0.5, 1.3, 1.9, 2.5, 2.6, 2.7, 2.8, 2.95, 3.1, 3.25, 3.4, 3.55, 3.7, 3.85, 4, 4.15, 4.4], Columns: 9),
        new FilmEntry("film-upgrade", Upgrade, [0.3, 0.55, 0.62, 0.7, 0.8, 0.95, 1.15, 1.4, 1.62, 1.75, 2, 2.6], Columns: 6),
        Film("film-reward", static () => ChestScene.Reward()),
        Film("film-popup", Popup),
        new FilmEntry("film-edited", Edit, [.. Enumerable.Range(0, 6).Select(static i => i / 15.0), .. Enumerable.Range(0, 18).Select(static i => 1 + i / 15.0)], Columns: 12)
        {
            Changes = static services => services.Add(CopyMotion()),
        },
        new FilmEntry("film-claim", Claim, [0.4, 0.9, 1.1, 1.5, 1.8, 1.95, 2.1, 2.25, 2.4, 2.6, 3, 3.8], Columns: 6),
        new FilmEntry("film-up", MoveUp, [.. Enumerable.Range(1, 14).Select(static i => i * 0.45)], Columns: 7),
        new FilmEntry("film-climb", static game => WinDuels(game, 0), [0.3, 0.7, 1.1, 1.5, 1.9, 2.3, 2.6, 2.75, 2.9, 3.2, 3.9, 4.3], Columns: 6),
    ];

    /// <param name="rate">Pictures a second.</param>
    private static FilmEntry Film(string name, Func<SceneObject> build, double from = 0, double rate = 15) => new(name, game =>
    {
        game.World.Open(build());
        return Task.CompletedTask;
    }, [.. Enumerable.Range(0, 36).Select(i => from + i / rate)], 12);

    /// <summary>A window opens and closes again.</summary>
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

    /// <summary>A window has opened; then its motion file is saved with other numbers, and it opens again.</summary>
    private static Task Edit(HeadlessGame game)
    {
        game.World.Open(ChestScene.GoldInfo());
        game.World.Persistent.Add(new MotionWatch());
        Save(Path.Combine(game.Get<MotionFiles>().Folder, "popup_open.json")).Forget();
        return Task.CompletedTask;

        static async Task Save(string file)
        {
            await Wait.Seconds(0.9);
            var text = await File.ReadAllTextAsync(file);
            await File.WriteAllTextAsync(file, text.Replace("0.25", "0.9").Replace("OutBack", "OutBounce").Replace("[0.8, 0.8, 0.8]", "[0.1, 0.1, 0.1]"));
        }
    }

    /// <summary>The motion files in a folder where they can be changed.</summary>
    private static MotionFiles CopyMotion()
    {
        var copy = Directory.CreateTempSubdirectory("gallery-").FullName;
        foreach (var file in Directory.EnumerateFiles(AssetFolder.PathOf("data/motion"), "*.json")) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return new(copy);
    }

    /// <summary>The player joins the team on the right, then cancels.</summary>
    private static Task Choose(HeadlessGame game)
    {
        ClashSheet.Join(game.Host.Services, 10, isFirst: null);
        game.Get<WorldClashLifecycleController>().CheckState(); // the page closes when the week is not running
        game.Get<WorldClashEventSaveManager>().SaveData.TeamSelectionTutorialPassed = false;
        Tap(game.Get<UiManager>().ShowUiElement<WorldClashTeamSelectionView>(UILayer.MiddlePopup)).Forget();
        return Task.CompletedTask;

        static async Task Tap(WorldClashTeamSelectionView view)
        {
            await Wait.Seconds(0.8);
            view.Choose(first: false);
            await Wait.Seconds(0.8);
            view.Choose(first: true);
        }
    }

    /// <summary>The board opens because the player's team has won the boost.</summary>
    private static Task Boost(HeadlessGame game)
    {
        ClashSheet.Join(game.Host.Services, 51.6, isFirst: true);
        game.Get<UiManager>().ShowUiElement<WorldClashLeaderboardView>(UILayer.MiddlePopup);
        return Task.CompletedTask;
    }

    /// <summary>The player is promoted to the first gold league.</summary>
    private static Task Promote(HeadlessGame game)
    {
        LeagueSheet.Meet(game.Host.Services, wins: 30);
        LeagueSheet.Join(game.Host.Services, 6, 0);
        game.Get<UiManager>().ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup).Celebrate().Forget();
        return Task.CompletedTask;
    }

    /// <summary>Points become shards, and the shards buy the coat of a costume.</summary>
    private static async Task WinCostume(HeadlessGame game)
    {
        TournamentSheet.Join(game.Host.Services, points: 2350);
        game.Get<ActionTournamentStoreViewController>().ShowView().Forget();
        var ui = game.Get<UIService>();
        await Wait.Until(() => ui.TryGetScreen<ActionTournamentStoreView>() is { Object.Parent.Name: nameof(UILayer.FrontPopup) });
        Buy().Forget();

        async Task Buy()
        {
            var card = ui.TryGetScreen<ActionTournamentStoreView>()!.Cards.Single(static card => card.Slot is EquipmentSlotType.Uniform);
            await Wait.Seconds(1.8);
            await Tap(game, card.Button.Object);
            await Wait.Seconds(0.6);
            await Tap(game, card.Button.Object);
        }
    }

    /// <summary>An axe is upgraded twice in a row.</summary>
    private static async Task Upgrade(HeadlessGame game)
    {
        var services = game.Host.Services;
        services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        services.Get<TutorialManager>().CompleteAll();
        ArmorySheet.Own(services, 4000);
        services.Get<LoadingManager>().LoadMainMenuScene().Forget();
        await Wait.Until(() => services.Get<GameStateManager>().IsMainMenuReady);
        services.Get<GameStateManager>().SetState(GameState.Armory);
        await Wait.Seconds(1);
        var card = game.World.GetAll<ArmoryPage>().Single().ChosenCard;
        card.Open("AcademyStarAxe");
        Press().Forget();

        async Task Press()
        {
            await Wait.Seconds(0.5);
            await Tap(game, card.Window.UpgradeButton.Object);
            await Wait.Seconds(1);
            await Tap(game, card.Window.UpgradeButton.Object);
        }
    }

    /// <summary>A player with this number of points wins a second duel, and returns to the lobby with more of them.</summary>
    private static async Task WinDuels(HeadlessGame game, int points)
    {
        var services = game.Host.Services;
        services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        await MatchFilm.Build(game, error: 0);
        await GoOnToLobby(game);
        await WaitForLobby(game);
        services.Get<LeaguesExperienceManager>().AddExp(points, TransactionPayload.Default);
        services.Get<ArenaSelectionBehaviour>().TryStartMatch();
        await Wait.Until(() => services.Get<GameStateManager>().CurrentState is GameState.Match);
        MatchFilm.PlayNext(game, error: 0).Forget();
        await GoOnToLobby(game);
    }

    /// <summary>The player reaches and claims a reward of the league.</summary>
    private static async Task Claim(HeadlessGame game)
    {
        await WinDuels(game, 1200);
        var screens = game.Get<UiManager>();
        await OpenLeague(game);
        TakeReward().Forget();

        async Task TakeReward()
        {
            await Wait.Seconds(0.8);
            await Tap(game, screens.GetUiElement<LeagueScreen>()!.View.Rewards.Object.Children[0]);
            await Wait.Seconds(0.8);
            await Tap(game, screens.GetUiElement<MilestoneClaimScreen>()!.View.TakeButton.Object);
        }
    }

    /// <summary>The league is complete: the player opens the chest and is promoted.</summary>
    private static async Task MoveUp(HeadlessGame game)
    {
        await WinDuels(game, 4700);
        var screens = game.Get<UiManager>();
        await OpenLeague(game);
        Press().Forget();

        async Task Press()
        {
            await Wait.Seconds(0.8);
            await Tap(game, screens.GetUiElement<LeagueScreen>()!.View.PromoteButton.Object);
            var ui = game.Get<UIService>();
            await Wait.Until(() => ui.TryGetScreen<ChestShow>() is not null);
            while (ui.TryGetScreen<ChestShow>() is { } chest)
            {
                await Wait.Seconds(0.3);
                await Tap(game, (chest.CloseButton.Object.IsActiveInTree ? chest.CloseButton : chest.NextCardButton).Object);
            }
        }
    }

    private static async Task WaitForLobby(HeadlessGame game)
    {
        var scheduler = game.Get<SchedulerSystem>();
        await Wait.Until(() => scheduler.IsInIdle(true) && !scheduler.HasScheduled(LobbyTab.LobbyTabShow));
    }

    private static async Task OpenLeague(HeadlessGame game)
    {
        var widget = game.World.GetAll<LeagueWidgetView>().Single();
        await WaitForLobby(game);
        await Tap(game, widget.Call);
        await Wait.Until(() => game.Get<UiManager>().GetUiElement<LeagueScreen>() is not null);
    }

    private static async Task GoOnToLobby(HeadlessGame game)
    {
        var (screens, states) = (game.Get<UIService>(), game.Get<GameStateManager>());
        await Wait.Until(() => screens.TryGetScreen<WinGameView>()?.NextButton is { IsReacting: true });
        await Wait.Seconds(0.5);
        await Tap(game, screens.TryGetScreen<WinGameView>()!.NextButton.Object);
        await Wait.Until(() => states.IsMainMenuReady);
    }

    private static async Task Tap(HeadlessGame game, SceneObject target)
    {
        var middle = target.Transform.ToWorldPoint(new(target.Transform.Placement!.Rect.Center, 0));
        var pixels = game.Host.Canvas.ToPixels(new(middle.X, middle.Y));
        game.Host.Pointers.Press(0, pixels);
        await Wait.NextFrame();
        game.Host.Pointers.Release(0, pixels);
    }

    private static SceneObject Screen(SceneObject screen) => new("Scene") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { screen } };
}
