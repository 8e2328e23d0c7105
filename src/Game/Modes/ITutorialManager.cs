namespace Farshot.Game.Modes;

/// <summary>What the rest of the game asks about the tutorials.</summary>
public interface ITutorialManager
{
    /// <summary>The player has been through what comes at the very first start.</summary>
    bool IsFirstLoadSequenceComplete { get; }

    void CompleteFirstLoadSequence();
}

/// <summary>No tutorials: everybody knows everything.</summary>
public sealed class NoTutorials : ITutorialManager
{
    public bool IsFirstLoadSequenceComplete => true;
    public void CompleteFirstLoadSequence() { }
}
