namespace Farshot.Game.Match.Matchmaking;

/// <summary>Finds an opponent and leads into the match.</summary>
public interface IMatchmakingViewController
{
    /// <summary>From the search's beginning until the match may be seen.</summary>
    bool IsWorking { get; }

    /// <summary>Settles the next match and opens it. False when that failed.</summary>
    Task<bool> FindMatch();
}
