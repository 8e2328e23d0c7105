using Farshot.Game.Core;

namespace Farshot.Game.Items.Inventory;

public static class InventoryItemSorting
{
    private static readonly EquipmentSlotType[] SlotOrder =
        [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe, EquipmentSlotType.Uniform, EquipmentSlotType.Glasses, EquipmentSlotType.Unset];

    /// <summary>Sort order of the armory: the rarest first, then by slot, then in the order of acquisition.</summary>
    public static IEnumerable<IEquipmentReadonly> OrderByRarityThenClass(IEnumerable<IEquipmentReadonly> items) =>
        items.OrderByDescending(static item => item.Item.Rarity).ThenBy(static item => SlotOrder.IndexOf(item.SlotType));
}
