namespace Farshot.Game.Modes;

/// <summary>What the rest of the game asks about the tutorials.</summary>
public interface ITutorialManager
{
    /// <summary>The player has been through what comes at the very first start.</summary>
    bool IsFirstLoadSequenceComplete { get; }

    /// <summary>Some lesson is under way.</summary>
    bool IsAnySequenceActive => false;

    void CompleteFirstLoadSequence();
}
