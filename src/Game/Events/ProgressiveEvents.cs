using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Menu.Config;
using Farshot.Game.Modes;

namespace Farshot.Game.Events;

/// <summary>Switches the rule that the lobby announces only the next locked event.</summary>
[PartOf("FtueLocksRemoteConfig")]
public sealed record ProgressiveEventsRemoteConfig : BaseRemoteConfig;

/// <summary>Decides which locked events the lobby announces: only the next one, and only when its unlock is near.</summary>
public sealed class ProgressiveEvents(RemoteConfigsManager configs, IGameplayManager games, IReadOnlyList<FeatureUnlock> unlocks)
{
    private static readonly FeatureId[] Events = [FeatureId.Headshot, FeatureId.WorldClash, FeatureId.DamageDealer, FeatureId.BullseyeBlitz];

    /// <summary>Whether the player is far from the unlock of an event, or another announced one comes before it.</summary>
    /// <param name="unlockWins">The wins that unlock it.</param>
    public bool ShouldHideLocked(int unlockWins)
    {
        if (configs.Get<MainScreenCleanupRemoteConfig>().ShouldHideLockedFeature(games.GlobalGamesWon, unlockWins, isFeatureUnlocked: false)) return true;
        return configs.Get<ProgressiveEventsRemoteConfig>().IsEnabled
            && unlocks.Any(other => Events.Contains(other.Feature) && other.Wins() is { } wins && wins > games.GlobalGamesWon && wins < unlockWins && other.IsAnnounced());
    }
}
