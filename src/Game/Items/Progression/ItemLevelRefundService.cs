using Farshot.Game.Config.Remote;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Remote;

namespace Farshot.Game.Items.Progression;

/// <summary>Resets an item to its first level and refunds a share of the price of its levels.</summary>
public sealed class ItemLevelRefundService(InventoryManager inventory, RemoteConfigsManager settings)
{
    private ItemLevelRefundRemoteConfig Settings => settings.Get<ItemLevelRefundRemoteConfig>();

    public bool IsEnabled => Settings.IsEnabled;

    /// <summary>The level from which an item can be reset.</summary>
    public int LevelThreshold => Settings.LevelThreshold;

    public decimal RefundPercentage => Math.Clamp(Settings.RefundPercentage, 0, 1);

    public bool IsUnlockedFor(IEquipmentReadonly? item) => item?.Level >= LevelThreshold;

    /// <summary>The refund at present prices.</summary>
    public int PreviewRefund(string id)
    {
        if (inventory.GetItem(id) is not { Item.CardUpgradableInfo: { } info } item) return 0;
        return ItemProgression.RoundToPrice(info.GetTotalMoneyPaidToReach(item.Level, item.Item.Rarity) * RefundPercentage);
    }

    public bool TryRefund(string id) => IsEnabled && IsUnlockedFor(inventory.GetItem(id)) && inventory.TryRefundLevelUp(id, PreviewRefund(id));
}
