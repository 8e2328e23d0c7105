namespace Farshot.Game.App.Quality;

/// <summary>How rich the picture is: the first tier is the richest.</summary>
public enum QualityProfile
{
    Undefined = 0,
    Tier1 = 1,
    Tier2 = 2,
    Tier3 = 3,
    Tier4 = 4,
    Tier5 = 5,
}
