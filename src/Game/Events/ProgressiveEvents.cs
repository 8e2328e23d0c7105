using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Menu.Config;

namespace Farshot.Game.Events;

/// <summary>Switches the rule that the lobby announces only the next locked event.</summary>
[PartOf("FtueLocksRemoteConfig")]
public sealed class ProgressiveEventsRemoteConfig : BaseRemoteConfig;

/// <summary>Decides which locked events the lobby announces: only the next one, and only when its unlock is near.</summary>
public sealed class ProgressiveEvents(RemoteConfigsManager configs, IGameplayManager games)
{
    private readonly Dictionary<string, int> unlocks = [];

    /// <summary>Registers a locked event and returns whether the player is far from its unlock, or another locked one comes before it.</summary>
    /// <param name="unlockWins">The wins that unlock it.</param>
    public bool ShouldHideLocked(string id, int unlockWins)
    {
        if (configs.Get<MainScreenCleanupRemoteConfig>().ShouldHideLockedFeature(games.GlobalGamesWon, unlockWins, isFeatureUnlocked: false)) return true;
        if (!configs.Get<ProgressiveEventsRemoteConfig>().IsEnabled) return false;
        unlocks[id] = unlockWins;
        return games.GlobalGamesWon < unlockWins && unlocks.Values.Any(wins => wins > games.GlobalGamesWon && wins < unlockWins);
    }

    /// <summary>Removes an event, for instance because it is unlocked.</summary>
    public void Unregister(string id) => unlocks.Remove(id);
}
