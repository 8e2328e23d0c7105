using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Items.Progression;

/// <summary>Calculates an item's characteristics by level and stars, and the number of cards for its next stars.</summary>
public sealed class StatService(ItemsManager items, InventoryManager inventory, ItemProgression progression)
{
    /// <summary>The value of a characteristic of an item, or its combat power.</summary>
    public int GetValueAtStarLevel(Item? item, string characteristic, int level, int stars)
    {
        if (item?.CardUpgradableInfo is not { } info) return 0;
        return characteristic == Constants.Characteristics.CombatPower
            ? progression.CombatPower(damage: Value(Constants.Characteristics.DamageBase), health: Value(Constants.Characteristics.HealthBase))
            : Value(characteristic);

        int Value(string name) => (int)(progression.StarMultiplier(stars) * info.GetValue(name, level, item.Rarity));
    }

    public int GetValueFromEquipment(IEquipmentReadonly? item, string characteristic) =>
        item is null ? 0 : GetValueAtStarLevel(item.Item, characteristic, item.Level, item.Stars);

    public int GetValueFromEquipmentData(EquipmentData? item, string characteristic) =>
        item is null ? 0 : GetValueAtStarLevel(items.GetItem(item.ItemId), characteristic, item.UpgradeLevel, item.Stars);

    /// <summary>
    /// A characteristic that does not depend on rarity and stars: accuracy, the chance of a skill. An item that the player does not
    /// own counts with its first level.
    /// </summary>
    public int GetLegacyCharacteristicValue(string itemId, string characteristic) =>
        items.GetItem(itemId)?.CardUpgradableInfo?.GetValue(characteristic, inventory.GetItemLevel(itemId), RarityType.Uncommon) ?? 0;

    public bool GetHasEnoughCards(IEquipmentReadonly item) => item.Amount >= GetNeededCardAmount(item);

    /// <summary>The number of cards for the item's next star.</summary>
    public int GetNeededCardAmount(IEquipmentReadonly item) => progression.CardPrice(item.Stars, item.Item.Rarity);

    public int GetNeededCardAmount(string itemId)
    {
        if (items.GetItem(itemId) is { } item) return progression.CardPrice(inventory.GetItem(itemId)?.Stars ?? 0, item.Rarity);
        Log.Error($"[StatService] GetNeededCardAmount no itemId: {itemId} found");
        return int.MaxValue;
    }

    /// <summary>The number of cards for all missing stars.</summary>
    public int GetStarCardCostToMax(IEquipmentReadonly item)
    {
        long cards = 0;
        for (var stars = item.Stars; stars < item.Item.MaxStars; stars++) cards += progression.CardPrice(stars, item.Item.Rarity);
        return (int)Math.Min(cards, int.MaxValue);
    }

    /// <summary>Whether the player has enough cards for all stars, so that more are useless.</summary>
    public bool GetIsMaxStarOrCanUpgradeToMax(IEquipmentReadonly item) => item.IsMaxStars || item.Amount >= GetStarCardCostToMax(item);
}
