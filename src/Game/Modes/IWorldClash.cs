namespace Farshot.Game.Modes;

/// <summary>The World Clash event as the rest of the game sees it: teams compete for league points.</summary>
public interface IWorldClash
{
    /// <summary>The event is running and the player has joined a team.</summary>
    bool IsCompetingWithTeam { get; }

    /// <summary>The boost on the league points of the match just won; 1 without a boost. Call it once for a win.</summary>
    float MultiplyLeaguePoints();
}
