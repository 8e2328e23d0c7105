using Farshot.Engine;
using Farshot.Game.App.Sharing;
using Farshot.Game.Core.Scheduling;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Debug tools for the log and the scheduler's queue.</summary>
public sealed class LogCheats(LogShareService logs, SchedulerSystem scheduler, GameStateManager states)
{
    public void Draw(Screen screen)
    {
        screen.OpenFoldout("Logs");
        screen.Button("Share Logs", () => logs.ShareLogs().Forget());
        screen.Button("Log Scheduler", () =>
        {
            scheduler.LogCurrentState();
            states.LogCurrentState();
        });
        screen.CloseFoldout();
    }
}
