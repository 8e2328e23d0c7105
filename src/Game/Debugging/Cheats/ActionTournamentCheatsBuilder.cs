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
        if (!tournament.IsCurrentEventInProgress)
        {
            screen.Label($"Started: {save.SaveData.IsStarted} Finished: {save.SaveData.IsFinished}");
            var start = save.SaveData.PrevEventStartTimestamp;
            screen.Label($"Prev Start: {(start < 0 ? "" : DateTimeOffset.FromUnixTimeSeconds(start).UtcDateTime)}");
            if (!save.SaveData.IsStarted) screen.Button("Start now", () => Begin(time.CurrentTimeStamp)); // otherwise the prizes wait in the lobby
            return;
        }
        screen.Button("End now", () => Begin(time.CurrentTimeStamp - configs.MainConfigRemote.EventDurationSec));
        NumberButton(screen, "Add points", scoring.AddPoints, placeholder: "10");

        void Begin(long start)
        {
            save.SaveData.PrevEventStartTimestamp = start;
            save.Save();
            controller.CheckState();
            panel.TryClose();
        }
    }
}
