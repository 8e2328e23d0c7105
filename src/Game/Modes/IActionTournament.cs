namespace Farshot.Game.Modes;

/// <summary>The action tournament as matches see it: an event in which feats earn points.</summary>
public interface IActionTournament
{
    /// <summary>Starts counting for a match, if the event is running.</summary>
    void StartLevel();

    /// <summary>The match has earned points.</summary>
    bool ShouldShowWinPopup { get; }

    /// <summary>Shows the earned points; ends when the popup is closed.</summary>
    Task ShowWinPopup();

    /// <summary>Books the points of a won match, whether they are shown or not.</summary>
    void CollectPoints();
}
