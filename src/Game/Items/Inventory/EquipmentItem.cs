/*
 * Stores one owned piece of equipment and derives its level and star limits from the catalogue
 * item.
 */
using Farshot.Game.Core;
using MessagePack;

namespace Farshot.Game.Items.Inventory;

/// <summary>Save data of a piece of equipment that the player owns.</summary>
[MessagePackObject]
public sealed class EquipmentItem : CountableItem, IEquipmentReadonly
{
    /// <summary>
    /// Keys continue after the base class's 0 and 1; they are positions in the save, so renumbering
    /// would misread existing saves.
    /// </summary>
    [Key(2)] public bool IsEquipped { get; set; }
    [Key(3)] public int Level { get; set; } = 1;
    [Key(4)] public EquipmentSlotType SlotType { get; set; }
    [Key(5)] public int Stars { get; set; }

    /// <summary>
    /// Not saved: InventoryLoader assigns it after reading, and the limits below depend on it.
    /// </summary>
    [IgnoreMember] public Item Item { get; set; } = new();

    [IgnoreMember] public int EffectiveMaxLevel => Item.CardUpgradableInfo?.GetEffectiveMaxLevel(Stars) ?? Item.MaxLevel;
    [IgnoreMember] public bool IsOnMaxLevel => Level >= EffectiveMaxLevel;
    [IgnoreMember] public bool IsAtStarLevelCap => Item.CardUpgradableInfo?.IsAtStarLevelCap(Level, Stars) ?? false;
    [IgnoreMember] public bool IsMaxStars => Stars >= Item.MaxStars;
}
