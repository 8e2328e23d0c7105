using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;

namespace Farshot.Game.Modes;

/// <summary>What is told to a new player in the tutorial before he shoots.</summary>
public interface ITutorialIntroduction
{
    bool IsFinished { get; }

    /// <summary>The two are armed, and about to be shown.</summary>
    void Begin(Player player, Enemy enemy);

    /// <summary>The player has seen his opponent: the introduction goes on to aiming.</summary>
    void FinishFirstStep();
}
