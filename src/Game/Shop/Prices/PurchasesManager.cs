using Farshot.Game.Publisher;

namespace Farshot.Game.Shop.Prices;

/// <summary>Dispatches payments to the handler of the price's class.</summary>
public sealed class PurchasesManager(IReadOnlyList<IPriceHandler> handlers)
{
    private readonly Dictionary<Type, IPriceHandler> byType = handlers.ToDictionary(static handler => handler.PriceType);

    /// <summary>Null when there is no handler for the price: its offer cannot be sold.</summary>
    public IPriceStatus? GetPriceStatus(IPrice price) => Find(price)?.GetPriceStatus(price);

    public Task<bool> TryPurchase(IPrice price, TransactionPayload payload) => Find(price)?.TryPurchase(price, payload) ?? Task.FromResult(false);

    public void Refund(IPrice price, TransactionPayload payload) => Find(price)?.Refund(price, payload);

    /// <summary>The handler of the exact class; otherwise the first for one of its base classes.</summary>
    private IPriceHandler? Find(IPrice price) =>
        byType.GetValueOrDefault(price.GetType()) ?? handlers.FirstOrDefault(handler => price.GetType().IsSubclassOf(handler.PriceType));
}
