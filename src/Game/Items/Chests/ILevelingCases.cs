namespace Farshot.Game.Items.Chests;

/// <summary>The chest that a player earns by every few wins.</summary>
public interface ILevelingCases
{
    /// <summary>Whether there are such chests.</summary>
    bool IsEnabled { get; }

    /// <summary>The wins at which the last one was opened; -1 before the first.</summary>
    int PreviousLvlCase { get; }

    /// <summary>The wins that open the next one.</summary>
    int CurrentLvlCase { get; }

    /// <summary>Opens the chest and shows what was in it. False when it is not earned yet, or just being opened.</summary>
    Task<bool> TryOpenLevelingCase();
}

/// <summary>Wins earn no chests.</summary>
public sealed class NoLevelingCases : ILevelingCases
{
    public bool IsEnabled => false;
    public int PreviousLvlCase => -1;
    public int CurrentLvlCase => int.MaxValue;
    public Task<bool> TryOpenLevelingCase() => Task.FromResult(false);
}
