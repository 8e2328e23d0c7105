using Farshot.Engine;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;

namespace Farshot.Game.Features.Headshot.Screens;

/// <summary>Controller of the help page: fills in the prize, the number of rivals and the time.</summary>
public sealed class HeadshotLesson : Component
{
    [Inject] private readonly HeadshotV2LifecycleController controller = null!;
    [Inject] private readonly HeadshotConfigsProvider configs = null!;
    [Inject] private readonly HeadshotFlow flow = null!;
    [Inject] private readonly HeadshotAnalyticService analytics = null!;
    [Inject] private readonly Localization texts = null!;

    private HeadshotLessonScreen View => Object.Require<HeadshotLessonScreen>();

    protected override void OnCreate() => Object.Add(new EverySecond(() => View.Status.Text = controller.State switch
    {
        EventState.PromoReached => texts.Format("Events.WinToUnlock", controller.UnlockWins),
        EventState.Inactive => texts.Format("Events.StartsIn", texts.FormatTimespanDHM(controller.TimeBeforeEventBegins)),
        EventState.StartRequired or EventState.Active => texts.GetTranslation("Events.EventActive"),
        _ => texts.GetTranslation("Events.Finished"),
    }));

    protected override void OnEnable()
    {
        View.Rivals.Values = [configs.EventRemoteConfigV2.BotsCount];
        flow.ShowFirstPrize(View.Prize, lean: 18).Forget();
        analytics.Report("screen_tutorial_popup", ("TutorialState", controller.State switch
        {
            EventState.PromoReached => "InactiveByLevel",
            EventState.Inactive => "InactiveByTime",
            _ => "Active",
        }));
    }
}
