using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Menu.Config;

namespace Farshot.Game.Events;

/// <summary>Of all events that are still locked, the lobby announces only the next one.</summary>
[PartOf("FtueLocksRemoteConfig")]
public sealed class ProgressiveEventsRemoteConfig : BaseRemoteConfig;

/// <summary>Lets a new player look forward to one event at a time.</summary>
public sealed class ProgressiveEvents(RemoteConfigsManager configs, IGameplayManager games)
{
    private readonly Dictionary<string, int> unlocks = [];

    /// <summary>Whether another locked event comes before this one. From then on this one counts too, until it is unregistered.</summary>
    /// <param name="unlockWins">The wins that open it.</param>
    public bool ShouldHideLocked(string id, int unlockWins)
    {
        if (!configs.Get<ProgressiveEventsRemoteConfig>().IsEnabled) return false;
        unlocks[id] = unlockWins;
        return games.GlobalGamesWon < unlockWins && unlocks.Values.Any(wins => wins > games.GlobalGamesWon && wins < unlockWins);
    }

    /// <summary>The same; an event also stays hidden while the player is far from the wins that open it.</summary>
    public bool ShouldHideDistant(string id, int unlockWins) =>
        configs.Get<MainScreenCleanupRemoteConfig>().ShouldHideLockedFeature(games.GlobalGamesWon, unlockWins, isFeatureUnlocked: false)
        || ShouldHideLocked(id, unlockWins);

    /// <summary>The event is announced no more.</summary>
    public void Unregister(string id) => unlocks.Remove(id);
}
