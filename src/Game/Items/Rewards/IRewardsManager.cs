using Farshot.Engine;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Rewards;

/// <summary>Gives players what they have earned.</summary>
public interface IRewardsManager
{
    /// <summary>False when nothing could be given.</summary>
    Task<bool> TryReceive(IReadOnlyList<ItemReward> reward, TransactionPayload payload);
}

/// <summary>Puts everything straight into the inventory.</summary>
public sealed class InventoryRewards(InventoryManager inventory, ItemsManager items) : IRewardsManager
{
    public Task<bool> TryReceive(IReadOnlyList<ItemReward> reward, TransactionPayload payload)
    {
        var known = reward.Where(part => items.GetItem(part.ItemId) is not null).ToList();
        if (known.Count < reward.Count) Log.Error($"Nobody knows what to give for {string.Join(", ", reward.Except(known))}");
        foreach (var part in known) inventory.AddItem(part.ItemId, part.Amount, payload);
        return Task.FromResult(known.Count > 0);
    }
}
