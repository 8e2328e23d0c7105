using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Countdown that sets the label on the same object: time until the start or the end, or the unlock condition.</summary>
public sealed class WorldClashTimer : Component
{
    [Inject] private readonly WorldClashLifecycleController controller = null!;
    [Inject] private readonly WorldClashTimeModel time = null!;
    [Inject] private readonly Localization texts = null!;

    /// <summary>Builds the header of the event's pages.</summary>
    public static EventHeader BuildHead(string title = "GetMore.WorldClashName", Picture? emblem = null)
    {
        var head = EventHeader.Build(title, emblem);
        head.AddTimer().Object.Add(new WorldClashTimer());
        return head;
    }

    protected override void OnCreate() => Object.Add(new EverySecond(() => Object.Require<Label>().Text = controller.State switch
    {
        EventState.PromoReached => texts.Format("Events.WinToUnlock", controller.UnlockWins),
        _ when time.IsCompeting => CountDown("Events.EndsInNonFormat", time.EventEndTime),
        _ when time.IsActiveByTime => CountDown("Events.StartsInNonFormat", time.EventCompetingPhaseStart),
        _ => texts.GetTranslation("WC.EventEnded"),
    }));

    private string CountDown(string caption, long moment) => $"{texts.GetTranslation(caption)}: {texts.FormatTimespanDHM(time.GetTimeUntil(moment))}";
}
