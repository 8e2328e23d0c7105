using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Menu.Config;

namespace Farshot.Game.Events;

/// <summary>Of the events that are still closed, the lobby shows only the one that opens next, and not too early.</summary>
public sealed class ProgressiveEvents(Lazy<IReadOnlyList<IEventLifecycleController>> events, IGameplayManager gameplay, RemoteConfigsManager configs)
{
    /// <param name="unlockWins">The wins that open the event in question.</param>
    public bool ShouldHideLocked(int unlockWins)
    {
        var wins = gameplay.GlobalGamesWon;
        return wins < unlockWins
            && (configs.Get<MainScreenCleanupRemoteConfig>().ShouldHideLockedFeature(wins, unlockWins, isFeatureUnlocked: false)
                || events.Value.Any(other => other.UnlockWins > wins && other.UnlockWins < unlockWins));
    }
}
