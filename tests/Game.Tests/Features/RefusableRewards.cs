using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Tests.Features;

/// <summary>A rewards manager that can be set to refuse.</summary>
internal sealed class RefusableRewards : IRewardsManager
{
    public RewardsManager Real { get; set; } = null!;
    public bool IsRefusing { get; set; }

    public bool TryReceive(IReward reward, TransactionPayload payload, bool isRestore = false) =>
        IsRefusing ? false : Real.TryReceive(reward, payload, isRestore);
}
