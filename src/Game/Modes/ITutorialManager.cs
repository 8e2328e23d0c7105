namespace Farshot.Game.Modes;

/// <summary>Progress of the tutorials as the rest of the game sees it.</summary>
public interface ITutorialManager
{
    /// <summary>The tutorial of the first start is complete.</summary>
    bool IsFirstLoadSequenceComplete { get; }

    void CompleteFirstLoadSequence();
}
