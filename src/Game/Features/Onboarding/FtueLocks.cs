using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Onboarding;

/// <summary>The store opens after so many wins.</summary>
[PartOf("FtueLocksRemoteConfig", "Store")]
public sealed class StoreLockRemoteConfig : BaseRemoteConfig
{
    public int UnlockWins { get; set; } = 3;
}

/// <summary>The armory opens after so many wins.</summary>
[PartOf("FtueLocksRemoteConfig", "Inventory")]
public sealed class InventoryLockRemoteConfig : BaseRemoteConfig
{
    public int UnlockWins { get; set; } = 1;
}

/// <summary>New players meet one thing at a time: some pages stay shut until they have won a little.</summary>
public sealed class FtueLocks(RemoteConfigsManager configs, IGameplayManager games) : IFtueLocks
{
    public int StoreUnlockWins => configs.Get<StoreLockRemoteConfig>().UnlockWins;
    public int InventoryUnlockWins => configs.Get<InventoryLockRemoteConfig>().UnlockWins;
    public bool IsStoreLocked => configs.Get<StoreLockRemoteConfig>().IsEnabled && games.GlobalGamesWon < StoreUnlockWins;
    public bool IsInventoryLocked => configs.Get<InventoryLockRemoteConfig>().IsEnabled && games.GlobalGamesWon < InventoryUnlockWins;
}
