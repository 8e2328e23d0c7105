namespace Farshot.Game.Modes;

/// <summary>The action tournament as matches see it: an event in which feats earn points.</summary>
public interface IActionTournament
{
    /// <summary>Starts counting for a match, if the event is running.</summary>
    void StartLevel();

    /// <summary>The match has earned points that the player has not seen yet.</summary>
    bool ShouldShowWinPopup { get; }

    /// <summary>Shows the earned points; ends when the popup is closed.</summary>
    Task ShowWinPopup();

    /// <summary>Books the points of a won match. Call it in the frame that counts the win.</summary>
    void CollectPoints();
}
