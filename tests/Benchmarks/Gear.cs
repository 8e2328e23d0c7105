using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;

namespace Farshot.Benchmarks;

/// <summary>A player who wears the best that he has, and spends what he can on it.</summary>
internal sealed class Gear(Scope services)
{
    private static readonly EquipmentSlotType[] Slots =
        [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe, EquipmentSlotType.Uniform, EquipmentSlotType.Glasses];

    private readonly InventoryManager inventory = services.Get<InventoryManager>();

    /// <returns>How many things he has changed.</returns>
    public int Improve()
    {
        var done = Slots.Count(WearTheBest);
        while (UpgradeSomething()) done++;
        return done;
    }

    /// <summary>Changes to a rarer item as soon as the money that lies in the old one makes the new one as strong.</summary>
    private bool WearTheBest(EquipmentSlotType slot)
    {
        var worn = inventory.GetEquippedItemByType(slot);
        var best = inventory.GetItems().Where(item => item.SlotType == slot).MaxBy(static item => (item.Item.Rarity, item.Stars));
        if (worn is null || best is null || best.Id == worn.Id) return false;
        var refund = services.Get<ItemLevelRefundService>();
        if (PowerOf(worn) > PowerOf(best) && !refund.IsUnlockedFor(worn)) return false;
        refund.TryRefund(worn.Id);
        inventory.UnEquipItem(worn.Id);
        inventory.EquipItem(best.Id);
        return true;
    }

    private bool UpgradeSomething()
    {
        var worn = Slots.Select(inventory.GetEquippedItemByType).OfType<IEquipmentReadonly>().ToList();
        if (worn.Exists(item => services.Get<RankUpService>().TryRankUp(item.Id))) return true;
        return worn.Where(item => inventory.CheckUpgradeAvailability(item) is UpgradeAvailability.Possible).MinBy(static item => item.Level) is { } next
            && inventory.TryUpgrade(next.Id, force: false);
    }

    private int PowerOf(IEquipmentReadonly item) => services.Get<StatService>().GetValueFromEquipment(item, Constants.Characteristics.CombatPower);
}
