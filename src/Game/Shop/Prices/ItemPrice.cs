namespace Farshot.Game.Shop.Prices;

/// <summary>Price in a currency, or in any other countable item.</summary>
public sealed record ItemPrice(string ItemDataId, int Amount) : IPrice
{
    public override string ToString() => $"{Amount} {ItemDataId}";
}

public readonly record struct ItemPriceStatus(bool IsAvailableToPurchase) : IPriceStatus;
