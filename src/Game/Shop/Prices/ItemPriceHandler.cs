using Farshot.Engine;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Shop.Prices;

/// <summary>Pays with what lies in the inventory.</summary>
public sealed class ItemPriceHandler(InventoryManager inventory, IRewardsManager rewards) : IPriceHandler
{
    public Type PriceType => typeof(ItemPrice);

    public IPriceStatus GetPriceStatus(IPrice price) =>
        new ItemPriceStatus(price is ItemPrice item && inventory.HasItem(item.ItemDataId, item.Amount));

    public Task<bool> TryPurchase(IPrice price, TransactionPayload payload) =>
        Task.FromResult(price is ItemPrice item && inventory.TryRemoveItem(item.ItemDataId, item.Amount, payload));

    public void Refund(IPrice price, TransactionPayload payload)
    {
        if (price is ItemPrice item) rewards.TryReceive(new ItemReward(item.ItemDataId, item.Amount), new(Placements.Refund, payload.Placement ?? "")).Forget();
    }
}
