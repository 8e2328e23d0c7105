using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Results;

/// <summary>Served settings of the breakdown of a win's money by feat. Times are in seconds.</summary>
[PartOf("FtueGameplayRemoteConfig", "Breakdown")]
public sealed class WinMoneyBreakdownRemoteConfig : BaseRemoteConfig
{
    /// <summary>Adds a row for the win itself.</summary>
    public bool ShowBaseRow { get; set; }

    public int MaxRows { get; set; } = 6;
    public float RowAppearDelay { get; set; } = 0.15f;
    public float MergeStagger { get; set; } = 0.12f;
    public float FlyDuration { get; set; } = 0.35f;
    public float AutoScrollRowsPerSecond { get; set; } = 1.5f;
    public float AutoScrollPause { get; set; } = 1;

    /// <summary>Scales the feats' money by their value relative to the reference value, which pays the plain price.</summary>
    public bool ScaleByBaseIncome { get; set; } = true;
    public float ReferenceBaseIncome { get; set; } = 7;
}
