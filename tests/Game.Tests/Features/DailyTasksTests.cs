using System.Text;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.Store;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Navigation;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Quests;
using Farshot.Game.Tests.Items;
using Farshot.Game.Tests.Menu;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class DailyTasksTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Daily_tasks_unlock_with_the_eleventh_win_and_progress_survives_a_restart()
    {
        string day;
        using (var game = player.Start())
        {
            Win(game, 10);
            Assert.Null(Tasks(game).ActualTasksConfig);
            Win(game, 1);
            var tasks = Tasks(game).ActualTasksConfig!.Tasks;
            Assert.Equal("4 3 2", string.Join(" ", tasks.GroupBy(static task => task.Difficult).Select(static group => group.Count())));
            Assert.Contains(tasks, static task => task.IsGuaranteed);
            Win(game, 1);
            day = Describe(game);
            Assert.Contains(" 1 ", day); // a win counts for one of the tasks
            game.Quit();
            Assert.Empty(game.Errors);
        }
        using var again = player.Start();
        Assert.Equal(day, Describe(again));
        Assert.Empty(again.Errors);
    }

    [Fact]
    public void Task_points_unlock_rewards_that_are_paid_once()
    {
        using var game = player.Start();
        Win(game, 11);
        var (manager, gems) = (Tasks(game), game.Get<InventoryManager>().GemsWallet);
        var video = manager.ActualTasksConfig!.Tasks.Find(static task => task.CompleteCondition is RewardedTaskVideoWatchedCondition)!;
        var marker = game.Open(new("Marker"));
        var before = gems.Balance;
        Assert.False(manager.TryClaimTask(video));
        game.Play(() => manager.TryClaimReward(20, marker));
        Assert.Equal(before, gems.Balance);

        game.Loop.Enter(() => game.Get<EventsManager>().Fire(new RewardedTaskVideoWatchedEvent()));
        Assert.True(manager.HasTaskToClaim);
        Assert.Equal((true, false, 20), (manager.TryClaimTask(video), manager.TryClaimTask(video), manager.ActualExperience));
        Assert.False(manager.HasTaskToClaim); // although the points have unlocked a reward
        game.Play(() => Task.WhenAll(manager.TryClaimReward(20, marker), manager.TryClaimReward(20, marker)));
        game.Play(() => manager.TryClaimReward(20, marker));
        Assert.Equal(before + 15, gems.Balance);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Day_that_ends_while_the_game_is_open_gives_way_to_the_next_before_the_first_match()
    {
        using var game = player.Start();
        Win(game, 12);
        Assert.True(Tasks(game).HasTaskToClaim); // for a single match
        game.Clock.Advance(25 * 3600);
        Assert.False(Tasks(game).HasTaskToClaim);
        game.Step(61);
        game.Loop.Enter(() => game.Get<EventsManager>().Fire(new RewardedTaskVideoWatchedEvent()));
        Assert.True(Tasks(game).HasTaskToClaim);
    }

    [Fact]
    public void Badge_of_the_tasks_disappears_when_their_day_ends_in_the_lobby()
    {
        using MenuGame game = new(12);
        var badge = game.TabOf(GameState.DailyTasks).Require<NavigationViewElement>().Indicator;
        Assert.True(badge.Active);
        foreach (var task in game.Get<DailyTasksManager>().ActualTasksConfig!.Tasks) task.Release(); // progress would refresh it, too
        game.Game.Clock.Advance(25 * 3600);
        game.Game.Step(60);
        Assert.False(badge.Active);
    }

    [Fact]
    public void Clock_that_was_reset_ends_no_day()
    {
        using MenuGame game = new(12);
        var (manager, day) = (game.Get<DailyTasksManager>(), game.Get<DailyTasksManager>().ActualTasksConfig);
        game.Game.Clock.SetUtcNow(DateTimeOffset.UnixEpoch); // the battery is empty, and the network's time has not arrived yet
        game.Do(() => game.States.SetState(GameState.DailyTasks));
        game.StepUntil(() => game.Pages is [nameof(TasksTabView)]);
        Assert.Same(day, manager.ActualTasksConfig);
        Assert.True(manager.HasTaskToClaim);
        game.Game.Step();
        Assert.True(game.Game.Shows("New tasks in: 20h 0m"));
    }

    [Fact]
    public void Rewards_moved_by_an_update_can_be_claimed_on_the_same_day()
    {
        using (var game = player.Start())
        {
            Win(game, 11);
            Assert.True(Tasks(game).TryClaimTask(Tasks(game).ActualTasksConfig!.Tasks.Find(static task => task.Difficult == 1)!, force: true));
            game.Quit();
        }
        player.PutSave("DailyTasks", Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(player.Save("DailyTasks"))
            .Replace("\"20\":", "\"15\":").Replace("\"260\":", "\"300\":"))); // in the format of an older version
        using var again = player.Start();
        Win(again, 1);
        var gems = again.Get<InventoryManager>().GemsWallet;
        var before = gems.Balance;
        again.Play(() => Tasks(again).TryClaimReward(20, again.Open(new("Marker"))));
        Assert.Equal((before + 15, 260), (gems.Balance, Tasks(again).ActualTasksConfig!.MaxExperience));
    }

    [Fact]
    public void Served_chest_needs_no_amount()
    {
        player.Serve("DailyTasksRewardsConfigStorage", """{ "ConfigId0": { "Rewards": [{ "ExperienceRequired": 15, "RewardId": "Silver Chest" }] } }""");
        using var game = player.Start();
        Win(game, 11);
        Assert.True(Tasks(game).TryClaimTask(Tasks(game).ActualTasksConfig!.Tasks[0], force: true));
        game.Play(() => Tasks(game).TryClaimReward(15, game.Open(new("Marker"))));
        Assert.True(game.Get<CasesManager>().HasUnclaimedCases());
    }

    /// <summary>Objects in older versions' saves have short type names, and lists have none.</summary>
    [Fact]
    public void Task_day_of_an_older_version_continues_and_is_saved_with_type_names()
    {
        player.PutSave("DailyTasks", Encoding.UTF8.GetBytes("""
            {
                "_tasks": [{
                    "_taskSemiLocalizedString": { "_localizedKey": "Task.WinAndHeadshots", "_dynamicParts": [{ "_string": "2", "_dynamicParts": [] }] },
                    "_difficult": 2,
                    "_completeCondition": { "$type": "AndCondition", "_isActive": true, "_conditions": [
                        { "$type": "WinsCountCondition", "_satisfyingValue": 2, "_currentValue": 1, "_isActive": true },
                        { "$type": "HeadshotsCountCondition", "_satisfyingValue": 3, "_currentValue": 3, "_wasSatisfied": true }] },
                    "_goToBehaviour": { "$type": "OpenUIScreenBehaviour", "_screenId": "Main Menu" }
                }],
                "_difficultDatas": { "2": { "_amount": 3, "_experience": 30 } }, "_dailyTasksRewards": { "20": { "_isClaimed": false } },
                "_resetTimer": "20:00:00", "_startDateTime": "2026-01-01T11:00:00"
            }
            """));
        using (var game = player.Start())
        {
            Win(game, 12);
            Assert.True(Assert.Single(Tasks(game).ActualTasksConfig!.Tasks).IsClaimable);
            game.Quit();
        }
        var saved = JObject.Parse(Encoding.UTF8.GetString(player.Save("DailyTasks")));
        Assert.StartsWith("Farshot.Game.Features.DailyTasks.DailyTasksConfig, ", (string)saved["$type"]!);
        Assert.EndsWith("WinsCountCondition", ((string)saved.SelectToken("_tasks.$values[0]._completeCondition._conditions.$values[0].$type")!).Split(',')[0]);
        using var again = player.Start();
        Assert.True(Assert.Single(Tasks(again).ActualTasksConfig!.Tasks).IsClaimable);
    }

    [Theory]
    [InlineData(20, 0)] // a day lasts until its last moment
    [InlineData(21, 24)] // the player returns a little earlier than the day before, and still gets new tasks
    [InlineData(38.6, 48)] // shortly after midnight the day begins late, but counts as a day
    [InlineData(71, 72)] // the next day begins at the start time of the first, even if that is a little later
    [InlineData(-30, -24)] // the clock was ahead and is corrected
    [InlineData(20.5, 24, 2)] // a day that began in the night is over before midnight
    public void Task_day_begins_at_the_hour_of_the_first_one(double hours, int start, double hour = 9.5)
    {
        using var game = player.Start();
        var clock = game.Get<TimeServiceLocalConfig>();
        var first = new DateTime(2030, 5, 10).AddHours(hour);
        (clock.OverrideTime, clock.OverridenTime) = (true, first);
        Win(game, 11);
        var (manager, old) = (Tasks(game), Tasks(game).ActualTasksConfig!);
        clock.OverridenTime = first.AddHours(hours);
        game.Loop.Enter(() => manager.ValidateTasksConfigCreation());
        Assert.Equal(first.AddHours(start), manager.ActualTasksConfig!.StartDateTime, TimeSpan.FromMinutes(1));
        Assert.Equal(start == 0, manager.ActualTasksConfig == old);
        Assert.Equal(0, old.Tasks.Count(static task => task.CompleteCondition.WasSatisfied));
        var counted = Count();
        Win(game, 5);
        Assert.Equal(start != 0, Count() == counted); // the old tasks no longer receive events

        string Count() => string.Join(" ", old.Tasks.Select(static task => (task.CompleteCondition as IntCondition)?.GetCurrentValue()));
    }

    [Fact]
    public void Tasks_only_ask_for_wins_with_the_weapon_of_the_next_match()
    {
        using var game = player.Start();
        var (inventory, clock) = (game.Get<InventoryManager>(), game.Get<TimeServiceLocalConfig>());
        game.Loop.Enter(() => inventory.AddItem("TournamentSpearUncommon", 1, new("test")));
        game.Loop.Enter(() => inventory.AddItem("OrdinaryAxeUncommon", 1, new("test")));
        game.Get<TournamentsManager>().DebugTournamentId = "ChicagoTournament"; // earlier arenas require certain weapons
        List<EquipmentSlotType> asked = [];
        for (var day = 1; day <= 12; day++)
        {
            (clock.OverrideTime, clock.OverridenTime) = (true, new DateTime(2030, 5, day, 9, 30, 0));
            var next = game.Get<ITournamentsManager>().NextWeapon;
            game.Loop.Enter(() => Tasks(game).ValidateTasksConfigCreation());
            var weapons = Tasks(game).ActualTasksConfig!.Tasks.Select(static task => task.CompleteCondition).OfType<WinsWithWeaponCountCondition>()
                .Select(static wins => wins.WeaponType!.ToSlotType).ToList();
            Assert.All(weapons, weapon => Assert.Equal(next, weapon));
            asked.AddRange(weapons);
            game.Loop.Enter(() => game.Get<TournamentsManager>().ComputeTemporaryLevelInfo());
        }
        Assert.True(asked.Distinct().Count() > 1);
    }

    /// <summary>A damaged save, or one with a forbidden type, must not cost the tasks of the day or prevent new ones.</summary>
    [Theory]
    [InlineData("not JSON")]
    [InlineData("""{"_tasks":[{"_completeCondition":{"$type":"System.IO.FileInfo, System.Private.CoreLib","fileName":"x"}}]}""")]
    [InlineData("""{"_tasks":[{"_completeCondition":{"$type":"MatchGameplayExecutor"}}]}""")]
    [InlineData("null")]
    [InlineData("{}")]
    public void Damaged_task_save_keeps_the_points_or_draws_new_tasks(string save)
    {
        using (var game = player.Start())
        {
            Win(game, 11);
            Assert.True(Tasks(game).TryClaimTask(Tasks(game).ActualTasksConfig!.Tasks[0], force: true));
            game.Step(60);
            Win(game, 1);
            game.Quit();
        }
        Damage();
        using (var game = player.Start()) Assert.NotEqual(0, Tasks(game).ActualExperience);
        Damage();
        File.Delete(player.Saves.PathOf("DailyTasks-before.database"));
        using (var game = player.Start()) Assert.Equal((0, 9), (Tasks(game).ActualExperience, Tasks(game).ActualTasksConfig!.Tasks.Count));

        void Damage() => player.PutSave("DailyTasks", Encoding.UTF8.GetBytes(save));
    }

    [Fact]
    public async Task Endless_type_name_in_a_save_is_refused_at_once() => await Assert.ThrowsAsync<JsonSerializationException>(
        () => Task.Run(() => new SavedTypes().BindToType(null, new('a', 300_000))).WaitAsync(TimeSpan.FromSeconds(30)));

    [Fact]
    public void Played_time_starts_over_with_a_new_day()
    {
        List<int> told = [];
        using (var game = player.Start())
        {
            game.Get<EventsManager>().Subscribe<TimeSpendEvent>(time => told.Add(time.Seconds));
            game.Step(66 * 60);
            Assert.Equal([5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 65], told);
            Assert.Equal("60", Encoding.UTF8.GetString(player.Save("Playtime")));
            game.Loop.Enter(() => game.Get<EventsManager>().Fire(new DailyTaskConfigCreated()));
            game.Quit();
        }
        Assert.Equal("0", Encoding.UTF8.GetString(player.Save("Playtime")));
    }

    [Fact]
    public void Tasks_page_claims_points_and_gems_and_updates_on_a_new_day()
    {
        using MenuGame game = new(11);
        game.Do(() => game.Get<EventsManager>().Fire(new RewardedTaskVideoWatchedEvent()));
        game.Do(() => game.States.SetState(GameState.DailyTasks));
        game.StepUntil(() => game.Pages is [nameof(TasksTabView)]);
        game.Game.Step(30);
        var gems = game.Get<InventoryManager>().GemsWallet;
        var before = gems.Balance;
        var claimed = game.Game.World.GetAll<DailyTaskView>().Single(static row => row.Object.SiblingIndex == 0).Object; // the video
        game.Game.Click("Claim");
        Assert.Equal(0, claimed.SiblingIndex); // the points fly from here
        game.Game.Step(60);
        Assert.True(claimed.SiblingIndex > 0);
        game.Game.Click("Claim"); // now the first reward is available
        game.Game.Step(90);
        Assert.Equal(before + 15, gems.Balance);
        Assert.False(game.Game.Shows("Claim"));
        Assert.True(game.Game.Shows("Done!"));

        var clock = game.Get<TimeServiceLocalConfig>();
        (clock.OverrideTime, clock.OverridenTime) = (true, game.Get<TimeService>().CurrentTime.AddHours(25));
        game.Game.Step(2);
        Assert.False(game.Game.Shows("Done!"));
        Assert.Equal(9, game.Game.World.GetAll<DailyTaskView>().Count);
        Assert.Empty(game.Game.Errors);
    }

    /// <summary>The rows move up when the points of the first task have arrived, just before the player clicks.</summary>
    [Fact]
    public void Click_on_the_second_completed_task_never_leaves_the_page()
    {
        using MenuGame game = new(11);
        game.Do(() => game.Get<EventsManager>().Fire(new RewardedTaskVideoWatchedEvent()));
        game.Do(() => game.Get<EventsManager>().Fire(new GameLostEvent(null, "")));
        game.Do(() => game.States.SetState(GameState.DailyTasks));
        game.StepUntil(() => game.Pages is [nameof(TasksTabView)]);
        game.Game.Step(30);
        var (first, second) = (ClaimIn(0), ClaimIn(1));
        var place = game.Game.MiddleOf(second);
        game.Game.Click(first);
        game.StepUntil(() => game.Game.MiddleOf(second) != place);
        game.Game.Host.Pointers.Click(place);
        game.Game.Step(30);
        Assert.Equal([nameof(TasksTabView)], game.Pages);

        SceneObject ClaimIn(int row) => game.Game.World.GetAll<DailyTaskView>().Single(view => view.Object.SiblingIndex == row).Claim;
    }

    [Fact]
    public void Ring_Cup_opens_from_its_task_without_a_detour_through_the_lobby()
    {
        using MenuGame game = new(14);
        game.Do(() => game.States.SetState(GameState.DailyTasks));
        game.StepUntil(() => game.Pages is [nameof(TasksTabView)]);
        game.Game.Step(30);
        var task = DailyTasksBook.Open(14).Single(static task => task.TaskText.Key == "Task.TourneyOne");
        game.Do(() => task.Initialize(game.Game.Host.Services));
        game.Do(() => task.GoToBehaviour.Execute().Forget());
        game.StepUntil(() => game.Pages is [nameof(RankedTabView)]);
        Assert.True(game.Game.World.GetAll<RankedMatchScreen>().Single().Object.IsActiveInTree);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Tasks_only_require_owned_weapons_and_link_to_the_right_page()
    {
        using MenuGame game = new();
        var services = game.Game.Host.Services;
        var tasks = DailyTasksBook.Open(0);
        Assert.Equal(["Task.WinBow"], tasks.Where(task => task.CompleteCondition is WinsWithWeaponCountCondition && task.CanAppear(services))
            .Select(static task => task.TaskText.Key));

        var save = tasks.Single(static task => task.TaskText.Key == "Task.Save");
        Assert.True(save.CanAppear(services));
        game.Do(() => game.Get<InventoryManager>().MoneyWallet.Set(600));
        Assert.False(save.CanAppear(services)); // nearly complete already

        var cup = tasks.Single(static task => task.TaskText.Key == "Task.Tourney").GoToBehaviour;
        services.Inject(cup);
        game.Do(() => cup.Execute().Forget());
        game.StepUntil(() => game.Pages is [nameof(RankedTabView)]);
        Assert.True(game.Game.Shows("Ring Cup"));

        foreach (var free in tasks.Where(static task => task.TaskText.Key is "Task.Gift" or "Task.FreeChest"))
        {
            services.Inject(free.GoToBehaviour);
            game.Do(() => free.GoToBehaviour.Execute().Forget());
            game.StepUntil(() => game.Game.World.GetAll<StoreScreen>() is [{ Object.IsActiveInTree: true }]);
            game.Game.Step(60);
            var store = game.Game.World.GetAll<StoreScreen>().Single();
            var (shelf, window, half) =
                (store.FreeShelf.Transform.WorldPosition.Y, store.Scroll.Transform.WorldPosition.Y, store.Scroll.Object.Require<Placement>().Size.Y / 2);
            Assert.InRange(shelf, window - half, window + half);
            game.Do(store.SetScrollToGems); // where the next way must not end
        }
    }

    private static DailyTasksManager Tasks(HeadlessGame game) => game.Get<DailyTasksManager>();

    private static void Win(HeadlessGame game, int times)
    {
        for (; times > 0; times--) game.Loop.Enter(() => game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular));
    }

    private static string Describe(HeadlessGame game) => string.Join("\n", Tasks(game).ActualTasksConfig!.Tasks.Select(static task =>
        $"{task.TaskText.Key} {(task.CompleteCondition as IntCondition)?.GetCurrentValue()} {task.CompleteCondition.WasSatisfied} {task.IsClaimed}"));
}
