namespace Farshot.Game.Modes;

/// <summary>What a match asks about the event in which feats bring points.</summary>
public interface IActionTournament
{
    /// <summary>Begins to count for a match, if the event is held.</summary>
    void StartLevel();

    /// <summary>The match has brought points.</summary>
    bool ShouldShowWinPopup { get; }

    /// <summary>Ends when the player has closed it.</summary>
    Task ShowWinPopup();

    /// <summary>The points of a won match count, also for a player who does not wait to see them.</summary>
    void CollectPoints();
}
