using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Inventory;

// Levels and stars of the equipment.
public sealed partial class InventoryManager
{
    private static readonly EquipmentSlotType[] Slots =
        [EquipmentSlotType.Bow, EquipmentSlotType.Axe, EquipmentSlotType.Spear, EquipmentSlotType.Glasses, EquipmentSlotType.Uniform];

    /// <summary>Buys the next level of an item, or grants it for free.</summary>
    public bool TryUpgrade(string id, bool force)
    {
        if (Find(id) is not { } item || item.IsOnMaxLevel || item.Item.CardUpgradableInfo is not { } info) return false;
        var price = force ? 0 : info.GetMoneyUpgradePrice(item.Level, item.Item.Rarity);
        if (price > 0 && !MoneyWallet.TryRemove(price, ArmoryPayload(item, ArmoryContexts.Upgrade))) return false;
        FireUpgraded(item);
        item.Level++;
        RecordUpgrade();
        analytics.Value.RegisterLevelUpAnalyticsEvent(item, price, force, $"{item.Item.Rarity}");
        return true;
    }

    public UpgradeAvailability CheckUpgradeAvailability(string id) => CheckUpgradeAvailability(GetItem(id));

    public UpgradeAvailability CheckUpgradeAvailability(IEquipmentReadonly? item) => item switch
    {
        null or { Item.CardUpgradableInfo: null } => UpgradeAvailability.Disabled,
        { IsOnMaxLevel: true } => UpgradeAvailability.MaxLevelReached,
        _ => MoneyWallet.Balance < PriceOf(item) ? UpgradeAvailability.NoMoney : UpgradeAvailability.Possible,
    };

    /// <summary>The price of the item's next level in money; higher than any balance when there is none.</summary>
    public int GetItemUpgradePrice(string id) =>
        Find(id) is { IsOnMaxLevel: false, Item.CardUpgradableInfo: not null } item ? PriceOf(item) : int.MaxValue;

    public bool IsItemOnMaxStars(string id) => Find(id) is { IsMaxStars: true };

    /// <summary>Adds a star to an item. The payment is handled by the caller.</summary>
    public void IncrementStars(string id)
    {
        if (Find(id) is not { } item) return;
        FireUpgraded(item);
        item.Stars++;
        RecordUpgrade();
    }

    /// <summary>Resets an item to its first level and refunds money for it.</summary>
    public bool TryRefundLevelUp(string id, int refund)
    {
        if (refund < 0 || Find(id) is not { Level: > 1 } item) return false;
        MoneyWallet.Add(refund, ArmoryPayload(item, ArmoryContexts.LevelUpRefund));
        var level = item.Level;
        item.Level = 1;
        RecordUpgrade();
        analytics.Value.RegisterLevelUpRefundAnalyticsEvent(item, refund, level, $"{item.Item.Rarity}");
        return true;
    }

    /// <summary>Removes everything that is not equipped. For tools, like all methods below.</summary>
    public void RemoveNonEquippedItems() => Remove(static item => !item.IsEquipped);

    public void RemoveAllItems() => Remove(static _ => true);

    /// <summary>Resets all equipment to the state in which it is won.</summary>
    public void DebugResetAllToLevel1()
    {
        foreach (var item in state.InventoryItems.ToList())
        {
            (item.Level, item.Stars) = (1, 0);
            RecordUpgrade();
        }
    }

    /// <summary>Sets the version of the save, so that the next start migrates it.</summary>
    public void DebugSetSaveVersion(int version)
    {
        state.Version = version;
        Save();
    }

    /// <summary>Progress of the equipment as one number: the sum of each equipped item's rarity value times its level.</summary>
    public int GetEquippedValue() => Slots.Sum(slot => GetEquippedItemByType(slot) is { } item ? Constants.Rarity.GetValue(item.Item.Rarity) * item.Level : 0);

    private static int PriceOf(IEquipmentReadonly item) => item.Item.CardUpgradableInfo!.GetMoneyUpgradePrice(item.Level, item.Item.Rarity);

    /// <summary>Analytics payload for a change of an item in the armory.</summary>
    internal static TransactionPayload ArmoryPayload(IEquipmentReadonly item, string context) => new(Placements.Armory)
    {
        ArmoryContext = context,
        WeaponRarity = $"{item.Item.Rarity}",
        WeaponType = $"{item.SlotType}",
        WeaponName = item.Id,
    };

    private void Remove(Func<EquipmentItem, bool> isMeant)
    {
        foreach (var item in state.InventoryItems.Where(isMeant).ToList())
        {
            state.InventoryItems.Remove(item);
            Record(new(item.Id, 0, -item.Amount, TransactionPayload.Cheats));
        }
    }

    private void FireUpgraded(EquipmentItem item)
    {
        if (item.Item.GetAttribute<StaticsTag, ItemTypeAttribute>() is { } kind) events.Fire(new ItemUpgradedEvent(kind));
    }

    private void RecordUpgrade()
    {
        Save();
        OnUpdated.Raise(this);
    }
}
