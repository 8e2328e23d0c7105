namespace Farshot.Game.Modes;

/// <summary>What the rest of the game asks about the leagues.</summary>
public interface ILeaguesSystem
{
    bool IsUnlocked { get; }

    /// <summary>They open with the next win at the latest: damage counts from now on.</summary>
    bool IsReadyToBeUnlocked { get; }
}
