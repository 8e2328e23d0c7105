using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Rewards;

/// <summary>
/// Grants rewards to the player; every payout of the game uses it. When the call returns, the whole reward is in the inventory
/// and queued for saving, but chests may still be opening.
/// </summary>
public interface IRewardsManager
{
    /// <summary>Returns false when nothing could be granted.</summary>
    /// <param name="payload">The source of the reward, for analytics.</param>
    /// <param name="isRestore">Repeats a lost grant; rewards that are not restorable are refused.</param>
    bool TryReceive(IReward reward, TransactionPayload payload, bool isRestore = false);

    bool TryReceive(IReadOnlyList<ItemReward> rewards, TransactionPayload payload) => TryReceive(new ComplexReward(rewards), payload);
}
