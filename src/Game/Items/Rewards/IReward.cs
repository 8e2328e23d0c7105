namespace Farshot.Game.Items.Rewards;

/// <summary>Something that the player is to get. <see cref="IRewardsManager"/> gives it.</summary>
public interface IReward
{
    /// <summary>It may be given once more, to make up for a grant that was lost.</summary>
    bool IsRestorable { get; }
}
