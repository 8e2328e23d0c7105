using Farshot.Game.Core;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Results;

/// <summary>What the match has brought for the league. Whose team is in the running can double it.</summary>
public sealed class LeagueWinPoints(ILeaguesSystem leagues, ILeaguesExperienceHandler points, IWorldClash worldClash) : IWinPoints
{
    private const float Double = 2;

    public string ItemId => Constants.Currencies.LeaguePoints;

    public RewardOffer? GetWon()
    {
        if (!leagues.IsUnlocked) return null;
        var boost = worldClash.MultiplyLeaguePoints(); // first: it adds to the points
        return new(new(ItemId, points.TemporaryExp), worldClash.IsCompetingWithTeam ? Double : 1, boost);
    }
}
