using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Onboarding;

/// <summary>Served number of wins that unlocks the store.</summary>
[PartOf("FtueLocksRemoteConfig", "Store")]
public sealed record StoreLockRemoteConfig : BaseRemoteConfig
{
    public int UnlockWins { get; init; } = 3;

    /// <summary>Seconds for which a touch of the locked button says what unlocks it.</summary>
    public float MessageDuration { get; init; } = 1.5f;
}

/// <summary>Served number of wins that unlocks the armory.</summary>
[PartOf("FtueLocksRemoteConfig", "Inventory")]
public sealed record InventoryLockRemoteConfig : BaseRemoteConfig
{
    public int UnlockWins { get; init; } = 1;

    /// <summary>Seconds for which a touch of the locked button says what unlocks it.</summary>
    public float MessageDuration { get; init; } = 1.5f;
}

/// <summary>Locks some pages of the menu for new players until they have enough wins, to introduce them one at a time.</summary>
public sealed class FtueLocks(RemoteConfigsManager configs, IGameplayManager games) : IFtueLocks
{
    public int StoreUnlockWins => configs.Get<StoreLockRemoteConfig>().UnlockWins;
    public int InventoryUnlockWins => configs.Get<InventoryLockRemoteConfig>().UnlockWins;
    public bool IsStoreLocked => configs.Get<StoreLockRemoteConfig>().IsEnabled && games.GlobalGamesWon < StoreUnlockWins;
    public bool IsInventoryLocked => configs.Get<InventoryLockRemoteConfig>().IsEnabled && games.GlobalGamesWon < InventoryUnlockWins;

    public float? FindMessageSeconds(GameState page) => page switch
    {
        GameState.Store => configs.Get<StoreLockRemoteConfig>().MessageDuration,
        GameState.Armory => configs.Get<InventoryLockRemoteConfig>().MessageDuration,
        _ => null,
    };
}
