using Farshot.Game.Core.Scheduling;
using Farshot.Game.UI.Popups;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Items.Migration;

/// <summary>Tells the player, once and in general words, that a new version has changed his equipment.</summary>
public sealed class MigrationPopupManager(Lazy<UIService> uiService, Lazy<SchedulerSystem> schedulerSystem)
{
    public void ScheduleMigrationPopup(IReadOnlyList<int> migrations)
    {
        if (GetPopupKey(migrations) is { } key) Schedule("EquipmentMigration", key);
    }

    /// <summary>Each news has an id of its own, so that one does not keep the other from being told.</summary>
    public void Schedule(string id, string key) => schedulerSystem.Value.ScheduleUnique(
        id, ScheduleOrder.HighPriority, () => MessagePopup.Tell(uiService.Value, $"{key}.Title", $"{key}.Message"), GameState.Popup);

    /// <summary>The first word of the texts about what was changed; null when there is nothing to tell.</summary>
    public static string? GetPopupKey(IReadOnlyList<int> migrations) => (migrations.Contains(1), migrations.Contains(2), migrations.Contains(3)) switch
    {
        (_, _, true) => "ItemMigration",
        (true, true, _) => "ItemAndProgressionMigration",
        (true, _, _) => "ItemMigration",
        (_, true, _) => "ProgressionMigration",
        _ => null,
    };
}
