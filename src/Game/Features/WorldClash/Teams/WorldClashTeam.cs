namespace Farshot.Game.Features.WorldClash.Teams;

/// <summary>The teams of the World Clash, two of which compete each week.</summary>
public enum WorldClashTeam
{
    /// <summary>No team is chosen yet.</summary>
    None = 0,
    Chickens = 1,
    Pigs = 2,
    Tigers = 3,
    Cats = 4,
    Wolves = 5,
    Sharks = 6,
}
