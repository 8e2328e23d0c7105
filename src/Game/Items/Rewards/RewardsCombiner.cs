namespace Farshot.Game.Items.Rewards;

/// <summary>Puts rewards of the same item together, so that each is shown and given once.</summary>
public static class RewardsCombiner
{
    /// <summary>What comes once keeps its place; the sums of the others follow at the end.</summary>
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
