namespace Farshot.Game.Shop.Popups;

/// <summary>Why an offer comes by itself.</summary>
public enum Category
{
    PostRankedNoAds = 0,
    WinMilestone = 1,
    AdsMilestone = 2,
    InitialOffer = 3,
}
