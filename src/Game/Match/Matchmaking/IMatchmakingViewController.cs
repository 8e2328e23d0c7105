namespace Farshot.Game.Match.Matchmaking;

/// <summary>Finds an opponent and leads into the match.</summary>
public interface IMatchmakingViewController
{
    /// <summary>From the search's beginning until the match may be seen.</summary>
    bool IsWorking { get; }

    /// <summary>
    /// Settles the next match and begins to lead into it. Ends when the player sees that; false when it failed. What fails
    /// later leads back to the lobby by itself.
    /// </summary>
    Task<bool> FindMatch();
}
