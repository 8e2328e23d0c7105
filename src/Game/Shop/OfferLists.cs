namespace Farshot.Game.Shop;

/// <summary>Ids of the lists of offers in <see cref="OffersConfig"/>.</summary>
public static class OfferLists
{
    public const string Costumes = "Costumes";
    public const string Bundles = "Bundles";
    public const string NoAds = "NoAds";
    public const string Chests = "Chests";
    public const string Money = "Money";
    public const string Gems = "Gems";

    /// <summary>Shown one at a time, for a day each; the second list is for players with many wins.</summary>
    public const string Rotating = "Rotating";
    public const string RotatingHigh = "RotatingHigh";
    public const string NoAdsAfterCups = "NoAdsAfterCups";

    /// <summary>The initial last-chance offers, before the player has missed any.</summary>
    public const string LastChance = "LastChance";
}
