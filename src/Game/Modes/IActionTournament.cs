namespace Farshot.Game.Modes;

/// <summary>What a match asks about the event in which feats bring points.</summary>
public interface IActionTournament
{
    /// <summary>Begins to count for a match, if the event is held.</summary>
    void StartLevel();

    /// <summary>The match has brought points that the player has not seen yet.</summary>
    bool ShouldShowWinPopup { get; }

    /// <summary>Ends when the player has closed it.</summary>
    Task ShowWinPopup();

    /// <summary>Adds the points of a won match to the player's score. Call it in the frame that counts the win.</summary>
    void CollectPoints();
}
