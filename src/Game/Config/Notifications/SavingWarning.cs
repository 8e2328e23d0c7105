using Farshot.Engine;
using Farshot.Game.Config.Scheduling;
using Farshot.Game.Core.Saving;
using Farshot.Game.UI;

namespace Farshot.Game.Config.Notifications;

/// <summary>Tells the player once that nothing can be saved, while there is still time to make room on the disk.</summary>
public sealed class SavingWarning(DatabaseManager database, SchedulerSystem scheduler, Dialogs dialogs) : ITick
{
    private bool isTold;

    public void Tick()
    {
        if (isTold || !database.IsFailing) return;
        isTold = true;
        scheduler.Schedule("Saving.Failed", ScheduleOrder.HighestPriority, () => dialogs.Tell("Saving.Failed", "Saving.FailedText"), GameState.Popup);
    }
}
