namespace Farshot.Game.Shop.Prices;

/// <summary>What something costs. Each kind of price has one <see cref="IPriceHandler"/>, which knows how it is paid.</summary>
public interface IPrice;

/// <summary>Whether a price can be paid now, and what its kind has to say about it.</summary>
public interface IPriceStatus
{
    bool IsAvailableToPurchase { get; }
}
