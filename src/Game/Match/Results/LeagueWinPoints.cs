using Farshot.Game.Core;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Results;

/// <summary>League points of a win. They can be multiplied while the player's team competes in the world clash.</summary>
public sealed class LeagueWinPoints(ILeaguesSystem leagues, ILeaguesExperienceHandler points, IWorldClash worldClash) : IWinPoints
{
    private const float Double = 2;

    public string ItemId => Constants.Currencies.LeaguePoints;

    public RewardOffer? GetWon()
    {
        if (!leagues.IsUnlocked) return null;
        var boost = worldClash.MultiplyLeaguePoints(); // must come first: it adds to the points
        return new(new(ItemId, points.TemporaryExp), worldClash.IsCompetingWithTeam ? Double : 1, boost);
    }
}
