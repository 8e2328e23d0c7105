namespace Farshot.Game.App.Quality;

/// <summary>Quality tiers; the first one is the highest.</summary>
public enum QualityProfile
{
    Undefined = 0,
    Tier1 = 1,
    Tier2 = 2,
    Tier3 = 3,
    Tier4 = 4,
    Tier5 = 5,
}
