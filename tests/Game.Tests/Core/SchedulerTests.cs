using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Quests.Tutorials;
using Xunit;

namespace Farshot.Game.Tests.Core;

public sealed class SchedulerTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly Video video = new();
    private readonly List<string> shown = [];

    public SchedulerTests()
    {
        game.Host.Install(GameScope.Install, services => services.Add(video));
        game.Loop.Enter(game.Get<TutorialManager>().CompleteAll); // so that no tutorial interferes
    }

    private SchedulerSystem Scheduler => game.Get<SchedulerSystem>();
    private GameStateManager States => game.Get<GameStateManager>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void All_waiting_popups_are_shown_after_a_match_one_at_a_time_by_priority()
    {
        EnterMenu();
        IDisposable? match = null;
        game.Loop.Enter(() =>
        {
            match = States.HoldState(GameState.Match);
            Queue("offer", ScheduleOrder.LowPriority);
            Queue("league", ScheduleOrder.HighestPriority);
            Queue("news", ScheduleOrder.NormalPriority);
            Queue("survey", ScheduleOrder.LowPriority);
            Queue("prize", ScheduleOrder.HighPriority);
        });
        game.Step(600);
        Assert.Empty(shown);

        game.Loop.Enter(match!.Dispose);
        game.Step(900); // the lobby comes first
        Assert.Equal("+league -league +prize -prize +news -news +offer -offer +survey -survey", string.Join(" ", shown).Replace(" Popup", ""));
        Assert.Equal(GameState.MainMenu, States.CurrentState);
    }

    [Fact]
    public void Failed_or_cancelled_popup_does_not_block_the_queue()
    {
        EnterMenu();
        Task<ScheduleOutcome>[] ends = [];
        ScheduledEntity? endless = null;
        game.Loop.Enter(() =>
        {
            endless = Scheduler.Schedule("endless", ScheduleOrder.HighestPriority, static () => new TaskCompletionSource().Task, GameState.Popup);
            var unwanted = Queue("unwanted", ScheduleOrder.HighPriority);
            unwanted.Cancel();
            ends =
            [
                endless.WaitUntilCompleted(),
                unwanted.WaitUntilCompleted(),
                Scheduler.Schedule("broken", ScheduleOrder.HighPriority, static () => throw new IOException("torn"), GameState.Popup).WaitUntilCompleted(),
                Scheduler.ScheduleUnique("broken", ScheduleOrder.HighPriority, static () => Task.CompletedTask, GameState.Popup).WaitUntilCompleted(),
                Queue("last", ScheduleOrder.LowPriority).WaitUntilCompleted(),
            ];
        });
        game.Step(60);
        Assert.False(Scheduler.IsInIdle(false));
        game.Loop.Enter(endless!.Cancel);
        game.Step(300);

        List<string> outcomes = [];
        game.Play(async () =>
        {
            foreach (var end in ends) outcomes.Add($"{await end}");
        });
        Assert.Equal("Cancelled Cancelled Failed Skipped Ran", string.Join(" ", outcomes));
        Assert.Equal(["+last Popup", "-last"], shown);
        Assert.True(Scheduler.IsInIdle(true));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Immediate_popup_is_shown_at_once_or_never()
    {
        EnterMenu();
        game.Loop.Enter(() =>
        {
            video.IsInTheWay = true;
            Assert.True(Queue("too late", ScheduleOrder.ImmediatePriority).IsEmpty);
            video.IsInTheWay = false;
            using (Scheduler.Pause()) Assert.True(Queue("paused", ScheduleOrder.ImmediatePriority).IsEmpty);
            Queue("answer", ScheduleOrder.ImmediatePriority);
            Assert.Equal("+answer Popup", Assert.Single(shown));
        });
    }

    [Fact]
    public void Delayed_popups_still_allow_what_the_player_requests()
    {
        EnterMenu();
        IDisposable? league = null;
        game.Loop.Enter(() => league = Scheduler.DelayPopups());
        game.Loop.Enter(() => Queue("news", ScheduleOrder.HighPriority));
        game.Step(60);
        game.Loop.Enter(() => Queue("answer", ScheduleOrder.ImmediatePriority));
        game.Step(60);
        Assert.Equal((false, 2), (!Scheduler.ArePopupsDelayed, shown.Count));
        game.Loop.Enter(league!.Dispose);
        game.Step(120);
        Assert.Equal(["+answer Popup", "-answer", "+news Popup", "-news"], shown);
    }

    private void EnterMenu() => game.Loop.Enter(() =>
    {
        game.Get<TutorialManager>().CompleteAll(); // a tutorial would wait for input
        States.SetState(GameState.MainMenu);
        States.TriggerMainMenuEntered();
    });

    private ScheduledEntity Queue(string id, ScheduleOrder order) => Scheduler.Schedule(id, order, () => Show(id), GameState.Popup);

    private async Task Show(string id)
    {
        shown.Add($"+{id} {States.CurrentState}");
        await Wait.Seconds(1);
        shown.Add($"-{id}");
    }

    private sealed class Video : IPopupObstacle
    {
        public bool IsInTheWay { get; set; }
    }
}
