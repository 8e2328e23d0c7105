namespace Farshot.Game.Shop;

/// <summary>Whether an offer can be taken repeatedly.</summary>
public enum OfferType
{
    /// <summary>Can be taken any number of times.</summary>
    Consumable = 0,

    /// <summary>Can be taken once by each player.</summary>
    NonConsumable = 1,
}
