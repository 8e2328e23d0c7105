using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;

namespace Farshot.Game.Modes;

/// <summary>The introduction of the tutorial match, before the first shot.</summary>
public interface ITutorialIntroduction
{
    /// <summary>Called when both fighters are armed and about to be shown.</summary>
    void Begin(Player player, Enemy enemy);

    /// <summary>Called when the opponent has been shown: the introduction continues with aiming.</summary>
    void FinishFirstStep();
}
