namespace Farshot.Game.Shop;

/// <summary>The lists of offers that screens and providers ask <see cref="OffersConfig"/> for.</summary>
public static class OfferLists
{
    public const string Costumes = "Costumes";
    public const string Bundles = "Bundles";
    public const string NoAds = "NoAds";
    public const string Chests = "Chests";
    public const string Money = "Money";
    public const string Gems = "Gems";

    /// <summary>One of them at a time, for a day; the second list is for players who have won much.</summary>
    public const string Rotating = "Rotating";
    public const string RotatingHigh = "RotatingHigh";
    public const string NoAdsAfterCups = "NoAdsAfterCups";

    /// <summary>What the last chances are at the start, before the player has missed anything.</summary>
    public const string LastChance = "LastChance";
}
