using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Shop.Prices;

/// <summary>Payment handler for items of the inventory.</summary>
public sealed class ItemPriceHandler(InventoryManager inventory) : IPriceHandler
{
    public Type PriceType => typeof(ItemPrice);

    public IPriceStatus GetPriceStatus(IPrice price) =>
        new ItemPriceStatus(price is ItemPrice item && inventory.HasItem(item.ItemDataId, item.Amount));

    public Task<bool> TryPurchase(IPrice price, TransactionPayload payload) =>
        Task.FromResult(price is ItemPrice item && inventory.TryRemoveItem(item.ItemDataId, item.Amount, payload));

    /// <summary>Adds to the inventory directly, since granting a reward has just failed.</summary>
    public void Refund(IPrice price, TransactionPayload payload)
    {
        if (price is ItemPrice item) inventory.AddItem(item.ItemDataId, item.Amount, new(Placements.Refund, payload.Placement ?? ""));
    }
}
