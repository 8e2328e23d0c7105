namespace Farshot.Game.Shop.Popups;

/// <summary>The reason why an offer pops up automatically. Each has its own queue.</summary>
public enum Category
{
    PostRankedNoAds = 0,
    WinMilestone = 1,
    AdsMilestone = 2,
    InitialOffer = 3,
}
