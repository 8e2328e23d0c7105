using Farshot.Engine;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Config;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Controller of the help page: fills in the number of rivals and the time.</summary>
public sealed class SurvivalLesson : Component
{
    [Inject] private readonly SurvivalEventLifecycleController controller = null!;
    [Inject] private readonly SurvivalConfigsProvider configs = null!;
    [Inject] private readonly SurvivalReports reports = null!;
    [Inject] private readonly Localization texts = null!;

    private SurvivalLessonScreen View => Object.Require<SurvivalLessonScreen>();

    protected override void OnCreate() => Object.Add(new EverySecond(() => View.Status.Text = controller.State switch
    {
        EventState.PromoNotReached or EventState.PromoReached => texts.Format("Events.WinToUnlock", controller.UnlockWins),
        EventState.Active or EventState.StartRequired => texts.FormatEnd(controller.TimeLeft),
        EventState.CompleteRequired => texts.GetTranslation("Events.Finished"),
        _ => texts.Format("Events.StartsIn", texts.FormatTimespanDHM(controller.TimeLeft)),
    }));

    protected override void OnEnable()
    {
        View.Rivals.Values = [configs.MetaSettings.LbBotsCount];
        reports.Send("tutorial_open");
    }

    protected override void OnDisable() => reports.Send("tutorial_close");
}
