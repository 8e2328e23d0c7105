using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Storage;
using Farshot.Game.App.Habits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Events.Segments;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Headshot.Config;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Features.Headshot.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class HeadshotTests : IDisposable
{
    private readonly DataFolder saves = new(Directory.CreateTempSubdirectory("saves-").FullName);
    private readonly MenuGame menu;

    public HeadshotTests() => menu = new(saves, wins: 8, hasEvents: true, static services => services.Add(new Segments()));

    public void Dispose()
    {
        menu.Dispose();
        Directory.Delete(saves.Path, recursive: true);
    }

    private HeadshotV2LifecycleController Controller => menu.Get<HeadshotV2LifecycleController>();
    private HeadshotScoreManager Scores => menu.Get<HeadshotScoreManager>();

    [Fact]
    public void Eight_wins_climb_the_tower_and_the_first_place_gets_the_prize()
    {
        Assert.Equal(EventState.Inactive, Controller.State);
        Join();
        Assert.Equal(EventState.Active, Controller.State);
        menu.Do(() => Controller.AddScore(2_000_000, "Battle"));
        Pass(TimeSpan.FromHours(75));
        Close<HeadshotMainScreen>();
        var shown = Screen<HeadshotFinishScreen>().Podium[0];
        menu.Game.Step(60);
        Assert.True(shown.OwnMark.Active);
        var money = menu.Get<InventoryManager>().MoneyWallet.Balance;
        Close<HeadshotFinishScreen>();
        TakeRewards();
        Close<HeadshotWaitScreen>();
        Assert.Equal(shown.Money.Shown, menu.Get<InventoryManager>().MoneyWallet.Balance - money);
        Assert.True(menu.Get<InventoryManager>().HasItem("Skull Axe"));
        Assert.Equal((EventState.Inactive, 0, 8), (Controller.State, Scores.Score, menu.Get<HeadshotSaveDataManager>().SaveData.StartedLevel));
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Report_of_the_end_has_the_players_own_target_and_prize()
    {
        menu.Get<RemoteConfigsManager>().Change<SegmentedEventsRemoteConfig>(static _ => new() { Enabled = true, EventUrls = new Dictionary<string, string> { ["Headshot"] = "https://segments" } });
        Join();
        Pass(TimeSpan.FromHours(75));
        var prize = Scores.GetStandings().Single(static climber => climber.IsPlayer).Money;
        Close<HeadshotFinishScreen>();
        menu.StepUntil(() => Reports().Any());
        var report = Reports().Single();
        Assert.Equal((5000, 2000, prize), ((int)report["target"]!, (int)report["prize_pool"]!, (int)report["prize_won"]!));

        IEnumerable<JObject> Reports() => File.ReadLines(saves.PathOf("events.jsonl")).Select(JObject.Parse).Where(static line => (string?)line["event"] == "hs_event_finish");
    }

    [Theory]
    [InlineData("{}", 1800)]
    [InlineData("""{ "HeadshotLevelCorrelations": [{ "FromLevel": 0, "EventTarget": 5000 }, { "FromLevel": 0, "EventTarget": 7000 }] }""", 7000)]
    public void Served_targets_may_be_missing_or_repeated(string table, int target)
    {
        menu.Get<RemoteConfigsManager>().Change<HeadshotLevelSettingsRemoteConfig>(_ => new() { ConfigId0 = table });
        Join();
        Assert.Equal(target, menu.Get<HeadshotConfigsProvider>().TargetHeadshotCorrelation.EventTarget);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Tower_that_the_player_has_opened_does_not_open_again_by_itself()
    {
        Join();
        using (menu.Get<SchedulerSystem>().DelayPopups()) // as the league does after a duel
        {
            menu.Do(() =>
            {
                Controller.AddScore(9000, "Battle");
                Controller.CheckState();
            });
            menu.Game.Click(menu.Game.World.GetAll<HeadshotWidget>().Single().Object);
            menu.Game.Step(60); // the climb has begun
            Close<HeadshotMainScreen>();
        }
        menu.Game.Step(60);
        Assert.Null(menu.Get<UiManager>().GetUiElement<HeadshotMainScreen>());
    }

    [Fact]
    public void Tower_that_is_closed_before_it_climbs_stays_closed_until_there_is_a_new_rank()
    {
        Join();
        foreach (var (points, isNew) in new[] { (9000, true), (0, false), (10, false), (9000, true) })
        {
            menu.Do(() =>
            {
                Controller.AddScore(points, "Battle");
                Controller.CheckState(); // as on each way back to the lobby
            });
            menu.Game.Step(20);
            var tower = menu.Get<UiManager>().GetUiElement<HeadshotMainScreen>();
            Assert.Equal(isNew, tower is not null);
            menu.Do(() => tower?.Close());
            menu.Game.Step(20);
        }
    }

    [Fact]
    public void Tower_that_was_closed_before_it_climbed_opens_again_in_the_next_climb()
    {
        Climb();
        Pass(TimeSpan.FromHours(75));
        Close<HeadshotMainScreen>();
        Close<HeadshotFinishScreen>();
        TakeRewards();
        Close<HeadshotWaitScreen>();
        Pass(Controller.TimeBeforeEventBegins);
        Climb();

        void Climb()
        {
            Join();
            menu.Do(() =>
            {
                Controller.AddScore(9000, "Battle");
                Controller.CheckState();
            });
            menu.Do(Screen<HeadshotMainScreen>().Close);
        }
    }

    [Fact]
    public void Score_raises_the_rank_once_and_rivals_survive_a_restart()
    {
        Join();
        menu.Do(() => menu.States.SetState(GameState.Match));
        menu.Game.Step(30);
        menu.Game.Clock.Advance(10 * 3600); // the rivals climb, too
        menu.Do(() =>
        {
            Controller.AddScore(9000, "Battle");
            menu.States.SetState(GameState.MainMenu);
        });
        var tower = Screen<HeadshotMainScreen>();
        Assert.Equal(0, tower.Score.Shown);
        menu.Game.Step(60);
        Assert.InRange(Pale(), 10, 47); // of fifty climbers; not the player and the neighbours
        menu.Game.Step(540);
        Assert.Equal((9000, "6", 0), (tower.Score.Shown, tower.Rank.Text, Pale()));
        Close<HeadshotMainScreen>();
        menu.Do(Controller.CheckState);
        menu.Game.Step(60);
        Assert.Null(menu.Get<UiManager>().GetUiElement<HeadshotMainScreen>());

        var rivals = Scores.GetStandings();
        var now = menu.Game.Clock.GetUtcNow();
        menu.Game.Quit();
        using MenuGame later = new(saves, wins: 0, hasEvents: true);
        later.Game.Clock.SetUtcNow(now);
        Assert.Equal(rivals, later.Get<HeadshotScoreManager>().GetStandings());

        int Pale() => tower.Board.Ground.Children.Count(static piece => piece.Name == "Climber" && piece.Require<Group>().Alpha < 1);
    }

    [Fact]
    public void Missed_end_screen_is_available_behind_the_tile_and_pays_once()
    {
        Join();
        IDisposable? league = null;
        menu.Do(() => league = menu.Get<SchedulerSystem>().DelayPopups());
        menu.Game.Clock.Advance(75 * 3600);
        menu.Game.Step(60);
        var money = menu.Get<InventoryManager>().MoneyWallet.Balance;
        Assert.Null(menu.Get<UiManager>().GetUiElement<HeadshotFinishScreen>());
        menu.Game.Click(menu.Game.World.GetAll<HeadshotWidget>().Single().Object);
        Close<HeadshotFinishScreen>();
        TakeRewards();
        Close<HeadshotWaitScreen>();
        money = menu.Get<InventoryManager>().MoneyWallet.Balance - money;
        menu.Do(league!.Dispose);
        menu.Game.Step(60);
        Assert.Null(menu.Get<UiManager>().GetUiElement<HeadshotFinishScreen>());
        Assert.True(money > 0);
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Result_returns_when_the_game_was_closed_before_its_prizes_were_paid()
    {
        Join();
        Pass(TimeSpan.FromHours(75));
        Screen<HeadshotFinishScreen>();
        menu.Game.Step(60);
        var now = menu.Game.Clock.GetUtcNow();
        menu.Game.Quit();
        using MenuGame later = new(saves, wins: 0, hasEvents: true);
        later.Game.Clock.SetUtcNow(now);
        later.StepUntil(() => later.Get<UiManager>().GetUiElement<HeadshotFinishScreen>() is not null);
    }

    [Fact]
    public void Gems_skip_the_queue_once_and_the_invitation_follows()
    {
        var wait = SkipQueue();
        var left = menu.Get<InventoryManager>().GemsWallet.Balance;
        Assert.InRange(left, 1000 - 60 * 4, 1000 - 36 * 4 + 4);
        menu.Game.Click(wait.SkipButton.Object);
        Assert.Equal(left, menu.Get<InventoryManager>().GemsWallet.Balance);
        menu.Game.Step(600);
        Assert.NotNull(Screen<HeadshotLessonScreen>());
        Assert.Empty(menu.Game.Errors);
    }

    [Fact]
    public void Tile_and_tower_of_a_game_left_open_follow_the_rivals()
    {
        Join();
        menu.Do(() => Controller.AddScore(9000, "Battle"));
        Pass(TimeSpan.FromHours(40));
        var widget = menu.Game.World.GetAll<HeadshotWidget>().Single().Object;
        Assert.Equal($"{Scores.GetPlayerPlace() + 1}", widget.Require<EventTile>().Score.Text);
        menu.Game.Click(widget);
        var tower = Screen<HeadshotMainScreen>();
        menu.Game.Step(60);
        Pass(TimeSpan.FromHours(75));
        Assert.Equal(TextUtility.FormatMoney(Scores.GetStandings().Single(static climber => climber.IsPlayer).Money), tower.Reward.Text);
    }

    [Fact]
    public void Waiting_time_can_be_skipped_again_after_a_paid_climb_was_missed()
    {
        var wait = SkipQueue();
        Assert.True(wait.Preparing.Active);
        Pass(TimeSpan.FromHours(80)); // the computer slept
        Assert.False(wait.Preparing.Active);
    }

    [Fact]
    public void Players_row_is_visible_in_the_final_ranking()
    {
        Join();
        Pass(TimeSpan.FromHours(75));
        AssertRowIsInView(Scores.GetStandings().Count);
        Close<HeadshotFinishScreen>();
        TakeRewards();
        var wait = Screen<HeadshotWaitScreen>();
        menu.Game.Step(40);
        menu.Do(() => menu.Get<InventoryManager>().GemsWallet.Set(1000));
        menu.Game.Click(wait.SkipButton.Object);
        menu.Game.Step(600);
        Join();
        menu.Do(() => Controller.AddScore(9000, "Battle"));
        Pass(TimeSpan.FromHours(75));
        Close<HeadshotMainScreen>();
        AssertRowIsInView(Scores.GetStandings().Count - 10);

        void AssertRowIsInView(int lowest)
        {
            var screen = Screen<HeadshotFinishScreen>();
            menu.Game.Step(20);
            var place = Scores.GetStandings().ToList().FindIndex(static climber => climber.IsPlayer);
            Assert.InRange(place, screen.Podium.Count, lowest - 1);
            var list = screen.List.Object.Require<Placement>();
            var row = screen.Places.Children[place - screen.Podium.Count].Transform.WorldPosition;
            Assert.InRange(list.Transform.ToLocalPoint(row).Y, list.Rect.Bottom, list.Rect.Top);
        }
    }

    [Fact]
    public void Lobby_works_after_any_screen_is_closed()
    {
        var flow = menu.Get<HeadshotFlow>();
        Join();
        menu.Do(() => Controller.AddScore(9000, "Battle"));
        menu.TakeAway(
            (flow.ShowTower, typeof(HeadshotMainScreen)), (flow.ShowLesson, typeof(HeadshotLessonScreen)), (flow.ShowWaiting, typeof(HeadshotWaitScreen)));
    }

    private void Join()
    {
        Close<HeadshotLessonScreen>();
        Close<HeadshotMainScreen>();
    }

    private void TakeRewards()
    {
        menu.StepUntil(() => menu.Game.World.GetAll<RewardScreenView>() is [{ Cards.Children.Count: > 0 }]);
        menu.Game.Step(60);
        menu.Game.Click(menu.Game.World.GetAll<RewardScreenView>().Single().ExitButton.Object);
        menu.StepUntil(() => menu.Game.World.GetAll<RewardScreenView>().Count == 0);
    }

    /// <summary>Pays with gems for an early start of the climb after the first one.</summary>
    private HeadshotWaitScreen SkipQueue()
    {
        Join();
        Pass(TimeSpan.FromHours(75));
        Close<HeadshotFinishScreen>();
        TakeRewards();
        var wait = Screen<HeadshotWaitScreen>();
        menu.Game.Step(40);
        menu.Do(() => menu.Get<InventoryManager>().GemsWallet.Set(1000));
        menu.Game.Click(wait.SkipButton.Object);
        return wait;
    }

    private T Screen<T>() where T : AwaitableScreen
    {
        menu.StepUntil(() => menu.Get<UiManager>().GetUiElement<T>() is not null);
        return menu.Get<UiManager>().GetUiElement<T>() ?? throw new TimeoutException($"{typeof(T).Name} does not come: {Controller.State}");
    }

    private void Close<T>() where T : AwaitableScreen
    {
        var screen = Screen<T>();
        menu.Game.Step(20);
        menu.Do(screen.Close);
        menu.Game.Step(20);
    }

    private void Pass(TimeSpan time)
    {
        menu.Game.Clock.Advance(time.TotalSeconds);
        menu.Game.Step(40);
    }

    /// <summary>Personal settings; only used where a test switches them on.</summary>
    private sealed class Segments : ISegmentationService
    {
        public Task<SegmentOverrideData?> Fetch(string address) => Task.FromResult<SegmentOverrideData?>(new() { Effort = 5000, Prize = [new("Money", 2000)] });
    }
}
