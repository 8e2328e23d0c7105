using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Countdown that sets a label to the tournament's remaining time.</summary>
public sealed class ActionTournamentTimer : Component
{
    [Inject] private readonly ActionTournamentTimeModel time = null!;
    [Inject] private readonly Localization texts = null!;

    protected override void OnCreate() => Object.Add(new EverySecond(Show));

    private void Show() => Object.Require<Label>().Text = time.IsCurrentEventInProgress
        ? texts.FormatTimespanDHM(time.TimeUntilEventEnd)
        : texts.GetTranslation("AT.Finished");
}
