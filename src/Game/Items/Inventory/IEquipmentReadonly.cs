using Farshot.Game.Core;

namespace Farshot.Game.Items.Inventory;

/// <summary>A piece of equipment that the player owns.</summary>
public interface IEquipmentReadonly
{
    string Id { get; }

    /// <summary>The item as the catalogue has it.</summary>
    Item Item { get; }

    EquipmentSlotType SlotType { get; }
    bool IsEquipped { get; }

    /// <summary>Spare cards, which buy stars.</summary>
    int Amount { get; }

    int Level { get; }

    /// <summary>How far the item can be upgraded with the stars it has.</summary>
    int EffectiveMaxLevel { get; }

    bool IsOnMaxLevel { get; }

    /// <summary>The next level needs another star first.</summary>
    bool IsAtStarLevelCap { get; }

    int Stars { get; }
    bool IsMaxStars { get; }
}
