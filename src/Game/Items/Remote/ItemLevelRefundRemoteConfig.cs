using Farshot.Game.Config.Remote;

namespace Farshot.Game.Items.Remote;

/// <summary>Lets players take back the money that they put into an item.</summary>
public sealed class ItemLevelRefundRemoteConfig : BaseRemoteConfig
{
    /// <summary>The share that is given back, from 0 to 1.</summary>
    public decimal RefundPercentage { get; set; } = 0.8m;

    public int LevelThreshold { get; set; } = 20;
}
