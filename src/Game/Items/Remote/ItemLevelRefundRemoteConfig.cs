using Farshot.Game.Config.Remote;

namespace Farshot.Game.Items.Remote;

/// <summary>Served settings of the refund for an item's levels.</summary>
public sealed record ItemLevelRefundRemoteConfig : BaseRemoteConfig
{
    /// <summary>The refunded share of the price, from 0 to 1.</summary>
    public decimal RefundPercentage { get; init; } = 0.8m;

    public int LevelThreshold { get; init; } = 20;
}
