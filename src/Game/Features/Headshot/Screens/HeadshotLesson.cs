using System.Globalization;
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
        EventState.PromoReached => ToUpper(texts.Format("Events.WinToUnlock", controller.UnlockWins)),
        EventState.Inactive => $"{ToUpper(texts.GetTranslation("Events.StartsInNonFormat"))} {texts.FormatTimespanDHM(controller.TimeBeforeEventBegins)}",
        EventState.StartRequired or EventState.Active => ToUpper(texts.GetTranslation("Events.EventActive")),
        _ => ToUpper(texts.GetTranslation("Events.Finished")),
    }));

    protected override void OnEnable()
    {
        View.Rivals.Values = [configs.EventRemoteConfigV2.BotsCount];
        flow.ShowFirstPrize(View.Prize, lean: 18).Forget();
        var mode = controller.State switch
        {
            EventState.PromoReached => "InactiveByLevel",
            EventState.Inactive => "InactiveByTime",
            EventState.StartRequired or EventState.Active => "Active",
            _ => null,
        };
        if (mode is not null) analytics.Report("screen_tutorial_popup", ("TutorialState", mode));
    }

    private static string ToUpper(string text) => text.ToUpper(CultureInfo.CurrentCulture);
}
