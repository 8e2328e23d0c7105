using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Tests.Match;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Events;

/// <summary>Somebody who leaves the game running for months and looks at it once an hour.</summary>
public sealed class CalendarTests : IDisposable
{
    private readonly HeadlessGame game = new() { Delta = 0.1 };
    private readonly List<string> paid = [];

    public void Dispose() => game.Dispose();

    private T Get<T>() where T : class => game.Host.Services.Get<T>();

    [Fact]
    public void In_half_a_year_every_event_comes_again_and_again_and_pays_once_each_time()
    {
        game.Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin"); // where clocks are put forward in spring
        game.Host.Install(GameScope.Install, static services => services.Add<OpenedChests>(), static services => services.Add<SeenChests>());
        Get<InventoryManager>().OnStateChanged += change =>
        {
            if (change.Payload.Placement is Placements.HeadshotEventFinish && change.Delta > 0) paid.Add(change.Id);
            if (change.Payload.Placement is Placements.WorldClashEventReward && change.Id == Constants.Currencies.Gems) paid.Add("WorldClash");
        };
        List<(string Event, EventState State)> course = [];
        Get<HeadshotV2LifecycleController>().OnStateChanged += state => Note("Headshot", state);
        Get<SurvivalEventLifecycleController>().OnStateChanged += state =>
        {
            Note("Survival", state);
            // he fights well
            if (state is EventState.Active && Get<SurvivalScoreManager>().Score == 0)
                Get<InventoryManager>().SurvivalTrophyWallet.Add(5000, TransactionPayload.Cheats);
        };
        Get<WorldClashLifecycleController>().OnStateChanged += state =>
        {
            Note("WorldClash", state);
            if (state is EventState.Active) Get<WorldClashDataModel>().RegisterPlayer(onFirstTeam: true);
        };
        Get<RemoteConfigsManager>().Get<AppRaterRemoteConfig>().IsEnabled = Get<RemoteConfigsManager>().Get<ActionTournamentMainConfig>().IsEnabled = false;
        game.Loop.Enter(() =>
        {
            Get<TutorialManager>().CompleteAll();
            for (var win = 0; win < 40; win++) Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
            Get<GameStateManager>().SetState(GameState.MainMenu);
            Get<GameStateManager>().TriggerMainMenuEntered();
        });

        for (var hour = 0; hour < 183 * 24; hour++)
        {
            if (hour == 1000) game.Clock.SetUtcNow(game.Clock.GetUtcNow().AddDays(-9));
            if (hour == 2000) game.Clock.SetUtcNow(game.Clock.GetUtcNow().AddYears(1));
            if (hour == 3000) game.Clock.SetUtcNow(game.Clock.GetUtcNow().AddYears(-1)); // it was wrong, and nobody waits until it comes true
            game.Clock.Advance(3600);
            game.Step();
            if (Get<WorldClashStatusProvider>().IsCompetingWithTeam) Get<WorldClashDataModel>().ContributePlayerScore(5000);
            if (hour == 999) Assert.Equal(6, paid.Count(static id => id == "WorldClash"));
            CloseEverything();
            foreach (var given in game.World.GetAll<RewardScreenView>()) game.Loop.Enter(given.Object.Destroy);
            if (Get<UiManager>().GetUiElement<SurvivalLobbyScreen>() is { } pillars)
            {
                if (pillars.Table.ClaimButton.Object.IsActiveInTree) game.Click(pillars.Table.ClaimButton.Object);
                else if (Get<SurvivalEventLifecycleController>().State is not EventState.CompleteRequired) game.Loop.Enter(pillars.Close);
            }
            else if (Get<GameStateManager>().CurrentState is GameState.Ranked)
                game.Loop.Enter(() => Get<IMainMenuTabManager>().SwitchToTab(GameState.MainMenu).Forget());
        }

        var climbs = course.Count(static step => step is ("Headshot", EventState.Active));
        Assert.InRange(climbs, 30, 40); // 75 hours each, and one and a half days to two and a half between them
        Assert.Equal(climbs, paid.Count(static id => id == Constants.Currencies.Money) + (Get<HeadshotSaveDataManager>().SaveData.HasStarted ? 1 : 0));
        var rounds = course.Count(static step => step is ("Survival", EventState.StartRequired));
        Assert.InRange(rounds, 22, 28); // one a week
        Assert.Equal(rounds, paid.Count(static id => id == Constants.Currencies.SurvivalKeys) + (Get<SurvivalSaveDataManager>().SaveData.HasStarted ? 1 : 0));
        Assert.InRange(course.Count(static step => step is ("WorldClash", EventState.Active)), 25, 29); // every Thursday
        Assert.Equal(6, paid.Count(static id => id == "WorldClash")); // whoever sets his clock back gets nothing until he starts anew
        Assert.Empty(game.Errors);

        void Note(string name, EventState state)
        {
            if (course.LastOrDefault(step => step.Event == name) != (name, state)) course.Add((name, state));
        }
    }

    private void CloseEverything()
    {
        while (Get<GameStateManager>().CurrentState is GameState.Popup)
        {
            var screen = game.World.GetAll<AwaitableScreen>().Find(static screen => screen.HasContainer);
            if (screen is WorldClashRewardsView { ClaimButton.Object: { IsActiveInTree: true } claim }) game.Click(claim);
            else game.Loop.Enter(screen is null ? Get<SchedulerSystem>().CancelCurrent : screen.Close); // somebody else may want to show something too
            game.Step(6);
        }
    }

    /// <summary>He opens chests at once, and does not look at what is in them.</summary>
    private sealed class SeenChests : ICasesPresentation
    {
        public Task Show(OpenedCase opened) => Task.CompletedTask;
    }
}
