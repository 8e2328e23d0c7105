namespace Farshot.Game.Items.Rewards;

/// <summary>Base of all rewards, granted by <see cref="IRewardsManager"/>.</summary>
public interface IReward
{
    /// <summary>Whether the reward may be granted again to replace a lost grant.</summary>
    bool IsRestorable { get; }
}
