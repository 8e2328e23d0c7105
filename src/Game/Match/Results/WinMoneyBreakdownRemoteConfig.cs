using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Results;

/// <summary>How the money of a win is explained, feat by feat. Times are in seconds.</summary>
[PartOf("FtueGameplayRemoteConfig", "Breakdown")]
public sealed class WinMoneyBreakdownRemoteConfig : BaseRemoteConfig
{
    /// <summary>The win itself has a row too.</summary>
    public bool ShowBaseRow { get; set; }

    public int MaxRows { get; set; } = 6;
    public float RowAppearDelay { get; set; } = 0.15f;
    public float MergeStagger { get; set; } = 0.12f;
    public float FlyDuration { get; set; } = 0.35f;
    public float AutoScrollRowsPerSecond { get; set; } = 1.5f;
    public float AutoScrollPause { get; set; } = 1;

    /// <summary>Feats pay by their worth beside the others; one of the reference worth pays the plain price.</summary>
    public bool ScaleByBaseIncome { get; set; } = true;
    public float ReferenceBaseIncome { get; set; } = 7;
}
