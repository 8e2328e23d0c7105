using Farshot.Engine;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;

namespace Farshot.Game.Features.Headshot;

/// <summary>Lobby tile of the event.</summary>
public sealed class HeadshotWidget : EventWidget
{
    private const double LastSeconds = 2; // the invitation is shown soon

    [Inject] private readonly HeadshotV2LifecycleController controller = null!;
    [Inject] private readonly HeadshotConfigsProvider configs = null!;
    [Inject] private readonly HeadshotScoreManager scores = null!;
    [Inject] private readonly HeadshotFlow flow = null!;
    [Inject] private readonly ProgressiveEvents announced = null!;
    [Inject] private readonly TimeService time = null!;
    [Inject] private readonly Localization texts = null!;

    protected override string ScheduleId => controller.State switch
    {
        EventState.PromoReached => "HeadshotWidgetPromoScreen",
        EventState.Inactive => "HeadshotWidgetInactive_SpeedupScreen",
        _ => "HeadshotWidgetActive_MainScreen",
    };

    private TimeSpan Left => controller.TimeBeforeEventBegins;

    protected override bool Show()
    {
        switch (controller.State)
        {
            case EventState.PromoReached when !announced.ShouldHideLocked(controller.UnlockWins):
                Tile.ShowLocked(texts.Format("HomeScreen.LockedFor", controller.UnlockWins));
                return true;
            case EventState.Inactive when Left.TotalSeconds <= configs.EventRemoteConfigV2.DelayBetweenIterationsMax:
                Tile.ShowWaiting(texts.FormatTimespanDHM(Left), texts.GetTranslation("Events.StartsInNonFormat"));
                return true;
            case EventState.StartRequired when scores.IsPrizePoolFilled:
                Tile.ShowCall(texts.GetTranslation("Events.New"));
                return true;
            case EventState.CompleteRequired:
                Tile.ShowReward(texts.GetTranslation("Rewards.Claim"));
                return true;
            case EventState.Active:
                var (left, length) = (scores.End - time.CurrentTimeStamp, configs.EventRemoteConfigV2.DurationSec);
                Tile.ShowRunning(texts.FormatTimespanDHM(TimeSpan.FromSeconds(left)), texts.GetTranslation("Events.EndsInNonFormat"),
                    1 - (float)left / length, $"{scores.GetPlayerPlace() + 1}");
                return true;
            default:
                return false;
        }
    }

    protected override Task Open() => controller.State switch
    {
        EventState.PromoReached => flow.ShowLesson(),
        EventState.Inactive when Left.TotalSeconds > LastSeconds => flow.ShowWaiting(),
        EventState.StartRequired => flow.Start(),
        EventState.Active => flow.ShowTower(),
        EventState.CompleteRequired => flow.End(),
        _ => Task.CompletedTask,
    };
}
