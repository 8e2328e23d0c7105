namespace Farshot.Game.Items.Rewards;

/// <summary>Merges rewards of the same item, so that each is shown and granted once.</summary>
public static class RewardsCombiner
{
    /// <summary>Rewards that occur once keep their order; the merged ones follow at the end.</summary>
    public static IReadOnlyList<ItemReward> CombineSameRewards(IEnumerable<ItemReward> rewards)
    {
        var groups = rewards.GroupBy(static reward => reward.ItemId).ToLookup(static group => group.Count() > 1);
        return
        [
            .. groups[false].Select(static group => group.Single()),
            .. groups[true].Select(static group => new ItemReward(group.Key, (int)Math.Min(group.Sum(static reward => (long)reward.Amount), int.MaxValue))),
        ];
    }
}
