using Farshot.Engine;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.App.Notifications;

/// <summary>Tells the player once that nothing can be saved, while there is still time to make room on the disk.</summary>
public sealed class SavingWarning(DatabaseManager database, SchedulerSystem scheduler, UIService ui) : ITick
{
    private bool isTold;

    public void Tick()
    {
        if (isTold || !database.IsFailing) return;
        isTold = true;
        scheduler.Schedule("Saving.Failed", ScheduleOrder.HighestPriority, Tell, GameState.Popup);
    }

    private Task Tell()
    {
        var popup = ui.CreateScreen<MessagePopup>(MessagePopup.AssetName);
        popup.SetContentWithTranslation("Saving.Failed", "Saving.FailedText");
        ui.ShowScreen(popup, UILayer.Overlay);
        return popup.WaitWhileActive;
    }
}
