namespace Farshot.Game.Items.Chests;

/// <summary>Progress of the chest that the player earns after every few wins.</summary>
public interface ILevelingCaseManager
{
    /// <summary>Number of wins at which the last chest was opened; -1 before the first.</summary>
    int PreviousLvlCase { get; }

    /// <summary>Number of wins that unlocks the next chest.</summary>
    int CurrentLvlCase { get; }

    /// <summary>Grants the contents of the chest and starts to show them. Returns false when it is not earned yet, or already being opened.</summary>
    Task<bool> TryOpenLevelingCase();
}
