using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Items.Remote;

namespace Farshot.Game.Items;

/// <summary>Selects an item for a reward that names only a kind, such as any rare bow.</summary>
public sealed class RandomItems(RandomSource random, RemoteConfigsManager settings, ItemsManager items, InventoryManager inventory, StatService stats)
{
    private const InventoryType LifeguardBow = (InventoryType)191;

    /// <summary>Draws an item of a kind, preferably one of which the player can still use cards.</summary>
    public InventoryType Draw(InventoryType kind)
    {
        InventoryType[] pool = [.. settings.Get<ActiveItemRemoteConfig>().PoolOf(kind)];
        if (pool.Length == 0)
        {
            Log.Error($"No items configured for inventory type {kind}");
            return LifeguardBow;
        }
        var useful = Array.FindAll(pool, IsUseful);
        if (useful.Length > 0) return random.Pick(useful);
        Log.Warning($"All {kind} items have max stars. A duplicate will be given");
        return random.Pick(pool);
    }

    private bool IsUseful(InventoryType type) =>
        items.GetItemId(type) is { } id && (inventory.GetItem(id) is not { } owned || !stats.GetIsMaxStarOrCanUpgradeToMax(owned));
}
