using Farshot.Engine;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.App.Notifications;

/// <summary>
/// Warns the player each time saving begins to fail, while there is still time to free disk space, and once when a damaged save was found,
/// since progress may be lost.
/// </summary>
public sealed class SavingWarning(DatabaseManager database, SchedulerSystem scheduler, UIService ui) : ITick
{
    private bool isFailureTold;
    private bool isDamageTold;

    public void Tick()
    {
        if (database.IsFailing) Tell("Saving.Failed", ref isFailureTold);
        else isFailureTold = false; // the disk may be full again days later
        if (database.IsDamaged) Tell("Saving.Damaged", ref isDamageTold);
    }

    private void Tell(string title, ref bool isTold)
    {
        if (isTold) return;
        isTold = true;
        scheduler.ScheduleUnique(title, ScheduleOrder.HighestPriority, () => MessagePopup.Tell(ui, title, title + "Text"), GameState.Popup);
    }
}
