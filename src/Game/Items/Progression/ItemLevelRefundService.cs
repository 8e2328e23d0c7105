using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Remote;

namespace Farshot.Game.Items.Progression;

/// <summary>Puts an item back to its first level and gives back a share of what its levels have cost.</summary>
public sealed class ItemLevelRefundService(InventoryManager inventory, RemoteConfigsManager settings)
{
    private ItemLevelRefundRemoteConfig Settings => settings.Get<ItemLevelRefundRemoteConfig>();

    public bool IsEnabled => Settings.IsEnabled;

    /// <summary>From this level on an item can be put back.</summary>
    public int LevelThreshold => Settings.LevelThreshold;

    public decimal RefundPercentage => Math.Clamp(Settings.RefundPercentage, 0, 1);

    public bool IsUnlockedFor(IEquipmentReadonly? item) => item?.Level >= LevelThreshold;

    /// <summary>What a refund would pay now, by today's prices.</summary>
    public int PreviewRefund(string id)
    {
        if (inventory.GetItem(id) is not { Item.CardUpgradableInfo: { } info } item) return 0;
        return ItemProgression.RoundToPrice(info.GetTotalMoneyPaidToReach(item.Level, item.Item.Rarity) * RefundPercentage);
    }

    public bool TryRefund(string id) => IsEnabled && IsUnlockedFor(inventory.GetItem(id)) && inventory.TryRefundLevelUp(id, PreviewRefund(id));
}
