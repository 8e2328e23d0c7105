using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Modes;

/// <summary>Teaches a new player to aim in his first match.</summary>
public interface IAimingTutorial
{
    /// <summary>Tells him what to do while he plays. Ends after his first shot that strikes, or when it is cancelled.</summary>
    Task Activate(Player player, CancellationToken cancel);
}
