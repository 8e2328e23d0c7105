namespace Farshot.Game.Match.Matchmaking;

/// <summary>Matchmaking: finds an opponent and starts the match.</summary>
public interface IMatchmakingViewController
{
    /// <summary>True from the start of the search until the match is visible.</summary>
    bool IsWorking { get; }

    /// <summary>
    /// Prepares the next match and starts loading it. Completes when the matchmaking screen covers the lobby. A later failure returns to
    /// the lobby automatically.
    /// </summary>
    Task<bool> FindMatch();
}
