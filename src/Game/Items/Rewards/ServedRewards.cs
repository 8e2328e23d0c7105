using Farshot.Game.Items.Chests;

namespace Farshot.Game.Items.Rewards;

/// <summary>Validates the rewards of served settings before a player earns one that cannot be granted.</summary>
public sealed class ServedRewards(ItemsManager items, CasesConfig chests)
{
    /// <summary>Describes the first invalid reward; null if there is none. A chest needs no amount.</summary>
    public string? FindFault(IEnumerable<SimpleReward> rewards) => rewards
        .Where(reward => !chests.IsCase(reward.ItemId))
        .Select(reward => items.GetItem(reward.ItemId) is null ? $"the item {reward.ItemId} does not exist"
            : reward.FixedAmount < 1 && string.IsNullOrEmpty(reward.Formula) ? $"{reward.ItemId} has no amount" : null)
        .FirstOrDefault(static fault => fault is not null);
}
