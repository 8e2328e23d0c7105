using Farshot.Game.Publisher;

namespace Farshot.Game.Shop.Prices;

/// <summary>Has every price paid by whoever knows its kind.</summary>
public sealed class PurchasesManager(IReadOnlyList<IPriceHandler> handlers)
{
    private readonly Dictionary<Type, IPriceHandler> byType = handlers.ToDictionary(static handler => handler.PriceType);

    /// <summary>Null when nobody takes such a price: what it stands on cannot be sold.</summary>
    public IPriceStatus? GetPriceStatus(IPrice price) => Find(price)?.GetPriceStatus(price);

    public Task<bool> TryPurchase(IPrice price, TransactionPayload payload) => Find(price)?.TryPurchase(price, payload) ?? Task.FromResult(false);

    public void Refund(IPrice price, TransactionPayload payload) => Find(price)?.Refund(price, payload);

    /// <summary>The handler of the price's own class; else the first that takes a class it is derived from.</summary>
    private IPriceHandler? Find(IPrice price) =>
        byType.GetValueOrDefault(price.GetType()) ?? handlers.FirstOrDefault(handler => price.GetType().IsSubclassOf(handler.PriceType));
}
