using Farshot.Game.Core;

namespace Farshot.Game.Items.Inventory;

/// <summary>Read-only view of a piece of equipment that the player owns.</summary>
public interface IEquipmentReadonly
{
    string Id { get; }

    /// <summary>The item of the catalogue.</summary>
    Item Item { get; }

    EquipmentSlotType SlotType { get; }
    bool IsEquipped { get; }

    /// <summary>Number of spare cards, which pay for stars.</summary>
    int Amount { get; }

    int Level { get; }

    /// <summary>The highest level that the item can reach with its present stars.</summary>
    int EffectiveMaxLevel { get; }

    bool IsOnMaxLevel { get; }

    /// <summary>Whether the next level requires another star first.</summary>
    bool IsAtStarLevelCap { get; }

    int Stars { get; }
    bool IsMaxStars { get; }
}
