using Farshot.Game.Core;

namespace Farshot.Game.Items;

/// <summary>An item as it is authored, a row of <see cref="ItemsTable"/>.</summary>
public sealed class ItemRow
{
    /// <summary>What settings call it, see <see cref="InventoryType"/>.</summary>
    public InventoryType Number { get; set; }

    /// <summary>Only equipment has one.</summary>
    public EquipmentSlotType Slot { get; set; }
    public RarityType Rarity { get; set; } = RarityType.Uncommon;
    public ItemsSet Set { get; set; }
    public ItemClassType Class { get; set; }
    public int Stars { get; set; } = 1;

    /// <summary>Chests and random rewards leave it out.</summary>
    public bool RestrictedToDrop { get; set; }

    /// <summary>Its rewards are never doubled.</summary>
    public bool CannotDouble { get; set; }

    public ItemSkill Skill { get; set; }

    /// <summary>What it brings on its first level, by the names in <see cref="Constants.Characteristics"/>.</summary>
    public Dictionary<string, int> Stats { get; set; } = [];

    /// <summary>The row that counts instead of this one while the new uniforms are switched on.</summary>
    public ItemRow? Alternative { get; set; }
}
