using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Results;

/// <summary>Served settings of the breakdown of a win's money by feat. Times are in seconds.</summary>
[PartOf("FtueGameplayRemoteConfig", "Breakdown")]
public sealed record WinMoneyBreakdownRemoteConfig : BaseRemoteConfig
{
    /// <summary>Adds a row for the win itself.</summary>
    public bool ShowBaseRow { get; init; }

    public int MaxRows { get; init; } = 6;
    public float RowAppearDelay { get; init => field = RangeValidation.Within(value, 0, 1, field); } = 0.15f;
    public float MergeStagger { get; init => field = RangeValidation.Within(value, 0, 1, field); } = 0.12f;
    public float FlyDuration { get; init => field = RangeValidation.Within(value, 0, 1, field); } = 0.35f;
    public float AutoScrollRowsPerSecond { get; init; } = 1.5f;
    public float AutoScrollPause { get; init; } = 1;

    /// <summary>Scales the feats' money by their value relative to the reference value, which pays the plain price.</summary>
    public bool ScaleByBaseIncome { get; init; } = true;
    public float ReferenceBaseIncome { get; init; } = 7;
}
