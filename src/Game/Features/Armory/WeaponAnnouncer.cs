using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Armory;

/// <summary>
/// Schedules the announcement of the first axe and the first spear, for players who have not finished the lessons. An announcement that
/// is still waiting when the game is closed is saved, and scheduled again by the next start.
/// </summary>
public sealed class WeaponAnnouncer(
    InventoryManager inventory, TutorialManager lessons, SchedulerSystem scheduler, UiManager screens, DatabaseManager database) : IInitialize, IStart
{
    public void Initialize() => inventory.OnEquipmentUnlocked += (weapon, _) =>
    {
        if (lessons.IsEverySequenceComplete || weapon.SlotType is not (EquipmentSlotType.Axe or EquipmentSlotType.Spear)) return;
        if (inventory.GetItems().Count(item => item.SlotType == weapon.SlotType) > 1) return;
        database.Provide(KeyOf(weapon.SlotType), weapon.Id);
        Schedule(weapon);
    };

    public void Start()
    {
        foreach (var slot in new[] { EquipmentSlotType.Axe, EquipmentSlotType.Spear })
            if (database.Contain(KeyOf(slot)) && inventory.GetItem(database.ReceiveString(KeyOf(slot))) is { } weapon) Schedule(weapon);
    }

    private static string KeyOf(EquipmentSlotType slot) => $"Unlock_{slot}";

    private void Schedule(IEquipmentReadonly weapon) =>
        scheduler.ScheduleUnique(KeyOf(weapon.SlotType), ScheduleOrder.NormalPriority, () => Announce(weapon), GameState.Popup);

    /// <summary>Skipped if the player has found and upgraded the weapon while the announcement was waiting.</summary>
    private Task Announce(IEquipmentReadonly weapon)
    {
        database.Delete(KeyOf(weapon.SlotType));
        return weapon.Level > 1 ? Task.CompletedTask
            : screens.ShowAwaitableScreen<UnlockScreen>(UILayer.MiddlePopup, screen => screen.Initialize(weapon.Id));
    }
}
