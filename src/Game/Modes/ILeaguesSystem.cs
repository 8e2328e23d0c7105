namespace Farshot.Game.Modes;

/// <summary>The leagues as the rest of the game sees them.</summary>
public interface ILeaguesSystem
{
    bool IsUnlocked { get; }

    /// <summary>The leagues unlock with the next win at the latest: damage earns points from now on.</summary>
    bool IsReadyToBeUnlocked { get; }
}
