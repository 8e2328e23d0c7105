namespace Farshot.Game.Shop;

public enum OfferType
{
    /// <summary>It can be taken again and again.</summary>
    Consumable = 0,

    /// <summary>Every player has it once.</summary>
    NonConsumable = 1,
}
