using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Weapons;

namespace Farshot.Game.Modes;

/// <summary>Teaches a new player to aim in his first match.</summary>
public interface IAimingTutorial
{
    /// <summary>Ends after the first shot that strikes, or when it is cancelled.</summary>
    /// <param name="onPlayerMissed">Lets the opponent answer a shot that went wide.</param>
    Task Activate(Weapon weapon, Player player, Func<Task> onPlayerMissed, CancellationToken cancel);
}

/// <summary>Everybody finds out by himself.</summary>
public sealed class NoAimingTutorial : IAimingTutorial
{
    public Task Activate(Weapon weapon, Player player, Func<Task> onPlayerMissed, CancellationToken cancel) => Task.CompletedTask;
}
