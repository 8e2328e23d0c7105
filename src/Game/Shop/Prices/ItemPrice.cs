namespace Farshot.Game.Shop.Prices;

/// <summary>So much of a currency, or of any item that can be counted.</summary>
public sealed record ItemPrice(string ItemDataId, int Amount) : IPrice
{
    public override string ToString() => $"{Amount} {ItemDataId}";
}

public readonly record struct ItemPriceStatus(bool IsAvailableToPurchase) : IPriceStatus;
