namespace Farshot.Game.Modes;

/// <summary>What the rest of the game asks about the event in which teams compete for league points.</summary>
public interface IWorldClash
{
    /// <summary>The player's team is in the running.</summary>
    bool IsCompetingWithTeam { get; }

    /// <summary>Multiplies the league points of the match just won, where the team has earned that; 1 when it has not. Call it once for a win.</summary>
    float MultiplyLeaguePoints();
}
