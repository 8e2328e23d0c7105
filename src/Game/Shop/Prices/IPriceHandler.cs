using Farshot.Game.Publisher;

namespace Farshot.Game.Shop.Prices;

/// <summary>Checks and pays the prices of one class, and of those derived from it.</summary>
public interface IPriceHandler
{
    Type PriceType { get; }

    IPriceStatus GetPriceStatus(IPrice price);

    /// <summary>Pays, or changes nothing and says false.</summary>
    Task<bool> TryPurchase(IPrice price, TransactionPayload payload);

    /// <summary>Gives back what was paid for nothing.</summary>
    void Refund(IPrice price, TransactionPayload payload);
}
