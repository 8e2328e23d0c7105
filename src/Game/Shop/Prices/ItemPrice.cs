namespace Farshot.Game.Shop.Prices;

/// <summary>So much of a currency, or of any item that can be counted.</summary>
public sealed class ItemPrice(string itemDataId, Func<int> amount) : IPrice
{
    public ItemPrice(string itemDataId, int amount) : this(itemDataId, () => amount) { }

    public string ItemDataId => itemDataId;

    /// <summary>Some prices grow with the player.</summary>
    public int Amount => amount();

    public override string ToString() => $"{Amount} {ItemDataId}";
}

public readonly record struct ItemPriceStatus(bool IsAvailableToPurchase) : IPriceStatus;
