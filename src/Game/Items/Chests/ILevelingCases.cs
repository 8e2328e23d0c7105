namespace Farshot.Game.Items.Chests;

/// <summary>The chest that a player earns by every few wins.</summary>
public interface ILevelingCases
{
    /// <summary>The wins at which the last one was opened; -1 before the first.</summary>
    int PreviousLvlCase { get; }

    /// <summary>The wins that open the next one.</summary>
    int CurrentLvlCase { get; }

    /// <summary>Gives the player what is in the chest, and begins to show it. False when it is not earned yet, or just being opened.</summary>
    Task<bool> TryOpenLevelingCase();
}
