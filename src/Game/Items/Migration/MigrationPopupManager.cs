using Farshot.Game.Core.Scheduling;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Items.Migration;

/// <summary>Shows a popup once after a migration has changed the player's equipment.</summary>
public sealed class MigrationPopupManager(Lazy<UIService> uiService, Lazy<SchedulerSystem> schedulerSystem)
{
    public void ScheduleMigrationPopup(IReadOnlyList<int> migrations)
    {
        if (GetPopupKey(migrations) is { } key) Schedule("EquipmentMigration", key);
    }

    /// <summary>Schedules the popup. Each message has its own id, so that one does not suppress another.</summary>
    public void Schedule(string id, string key) => schedulerSystem.Value.ScheduleUnique(
        id, ScheduleOrder.HighPriority, () => MessagePopup.Tell(uiService.Value, $"{key}.Title", $"{key}.Message"), GameState.Popup);

    /// <summary>Prefix of the localization keys for the changes; null when there is nothing to show.</summary>
    public static string? GetPopupKey(IReadOnlyList<int> migrations) => (migrations.Contains(1), migrations.Contains(2), migrations.Contains(3)) switch
    {
        (_, _, true) => "ItemMigration",
        (true, true, _) => "ItemAndProgressionMigration",
        (true, _, _) => "ItemMigration",
        (_, true, _) => "ProgressionMigration",
        _ => null,
    };
}
