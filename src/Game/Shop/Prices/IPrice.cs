namespace Farshot.Game.Shop.Prices;

/// <summary>A price. Each kind has an <see cref="IPriceHandler"/> that takes the payment.</summary>
public interface IPrice;

/// <summary>Whether a price can be paid now; each kind may add details.</summary>
public interface IPriceStatus
{
    bool IsAvailableToPurchase { get; }
}
