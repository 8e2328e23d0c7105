using Farshot.Game.Core.Time;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Saves;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats for the action tournament: its start and end, and the player's points.</summary>
public sealed class ActionTournamentCheatsBuilder(
    ActionTournamentLifecycleController controller, ActionTournamentConfigsProvider configs, ActionTournamentEventSaveManager save,
    ActionTournamentTimeModel tournament, ActionTournamentScoringModel scoring, TimeService time, DebuggerCanvas panel) : CheatsBuilder
{
    protected override string ContextName => "Action tournament";

    protected override void DrawCheatsContent(Screen screen)
    {
        screen.Label("State:", () => $"{controller.State}, {scoring.CurrentTournamentType}");
        if (!tournament.IsCurrentEventInProgress)
        {
            screen.Label($"Started: {save.SaveData.IsStarted} Finished: {save.SaveData.IsFinished}");
            screen.Label($"Prev Start: {DateTimeOffset.FromUnixTimeSeconds(tournament.EventStartTime).UtcDateTime}");
            if (!save.SaveData.IsStarted) screen.Button("Start now", () => Begin(time.CurrentTimeStamp)); // otherwise the prizes wait in the lobby
            return;
        }
        screen.Button("End now", () => Begin(time.CurrentTimeStamp - configs.MainConfigRemote.EventDurationSec));
        screen.Label("Points:", () => $"{scoring.CurrentPlayerScore}, place {scoring.PlayerPosition}");
        screen.ButtonWithIntegerInput("Add points", 0, points =>
        {
            scoring.AddPoints(points);
            screen.RefreshWidgets();
        });

        void Begin(long start)
        {
            save.SaveData.PrevEventStartTimestamp = start;
            save.Save();
            controller.CheckState();
            panel.TryClose();
        }
    }
}
