using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Modes;

/// <summary>The aiming tutorial of the first match.</summary>
public interface IAimingTutorial
{
    /// <summary>Shows the aiming hints. Ends after the first hit, or when it is cancelled.</summary>
    Task Activate(Player player, CancellationToken cancel);
}
