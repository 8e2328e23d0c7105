using Farshot.Game.Publisher;

namespace Farshot.Game.Shop.Prices;

/// <summary>Payment handler for one class of prices and its subclasses.</summary>
public interface IPriceHandler
{
    Type PriceType { get; }

    IPriceStatus GetPriceStatus(IPrice price);

    /// <summary>Takes the payment. Returns false, without any change, when it is not possible.</summary>
    Task<bool> TryPurchase(IPrice price, TransactionPayload payload);

    /// <summary>Returns a payment when its reward could not be granted.</summary>
    void Refund(IPrice price, TransactionPayload payload);
}
