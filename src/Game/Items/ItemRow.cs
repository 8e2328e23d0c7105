using Farshot.Game.Core;

namespace Farshot.Game.Items;

/// <summary>An item as authored: a row of <see cref="ItemsTable"/>.</summary>
public sealed class ItemRow
{
    /// <summary>The item's number in settings, see <see cref="InventoryType"/>.</summary>
    public InventoryType Number { get; init; }

    /// <summary>Only set for equipment.</summary>
    public EquipmentSlotType Slot { get; set; }
    public RarityType Rarity { get; set; } = RarityType.Uncommon;
    public ItemsSet Set { get; init; }
    public ItemClassType Class { get; set; }
    public int Stars { get; set; } = 1;

    /// <summary>Excluded from chests and random rewards.</summary>
    public bool RestrictedToDrop { get; init; }

    /// <summary>Rewards of this item are never doubled.</summary>
    public bool CannotDouble { get; init; }

    public ItemSkill Skill { get; set; }

    /// <summary>Characteristics on the first level, by the names in <see cref="Constants.Characteristics"/>.</summary>
    public Dictionary<string, int> Stats { get; set; } = [];

    /// <summary>The row that replaces this one while the new uniforms are enabled.</summary>
    public ItemRow? Alternative { get; init; }
}
