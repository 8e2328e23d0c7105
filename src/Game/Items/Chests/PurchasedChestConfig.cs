using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>A chest type that is bought. Now and then it is guaranteed to contain a card of its best rarity.</summary>
public sealed record PurchasedChestConfig : CaseConfig
{
    /// <summary>After every so many opened chests, the next one contains the best rarity; 0 for no guarantee.</summary>
    public int GuaranteedBestRarityFrequency { get; init; }

    /// <summary>The drop table of <see cref="ChestDrops"/>.</summary>
    public IReadOnlyList<RarityDropRewardWithChance> DropChances { get; init; } = [];

    /// <summary>Fixed contents by the number of chests opened before.</summary>
    public IReadOnlyDictionary<int, IReadOnlyList<ItemReward>> OpenedCountSpecificReward { get; init; } = new Dictionary<int, IReadOnlyList<ItemReward>>();
}
