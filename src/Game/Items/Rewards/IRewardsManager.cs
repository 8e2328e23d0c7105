using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Rewards;

/// <summary>
/// Gives players what they have earned: the one road for everything that anybody pays. All of a reward is in the player's hands,
/// and on its way to the disk, when the call returns; chests may then still be opening.
/// </summary>
public interface IRewardsManager
{
    /// <summary>False when nothing could be given.</summary>
    /// <param name="payload">Says where it comes from.</param>
    /// <param name="isRestore">Repeats a grant that was lost; rewards that are not restorable are refused.</param>
    bool TryReceive(IReward reward, TransactionPayload payload, bool isRestore = false);

    bool TryReceive(IReadOnlyList<ItemReward> rewards, TransactionPayload payload) => TryReceive(new ComplexReward(rewards), payload);
}
