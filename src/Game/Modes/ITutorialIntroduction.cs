namespace Farshot.Game.Modes;

/// <summary>What is told to a new player in the tutorial before he shoots.</summary>
public interface ITutorialIntroduction
{
    bool IsFinished { get; }

    /// <summary>The player has seen his opponent: the introduction goes on to aiming.</summary>
    void FinishFirstStep();
}

/// <summary>Nothing is told: as soon as the opponent was seen, the player shoots.</summary>
public sealed class NoIntroduction : ITutorialIntroduction
{
    public bool IsFinished { get; private set; }
    public void FinishFirstStep() => IsFinished = true;
}
