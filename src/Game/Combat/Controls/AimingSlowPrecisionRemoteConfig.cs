using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Served settings of <see cref="SlowPrecision"/>. Speeds are in screen heights a second.</summary>
[PartOf("FtueGameplayRemoteConfig", "Precision")]
public sealed record AimingSlowPrecisionRemoteConfig : BaseRemoteConfig
{
    /// <summary>Gain of slow movements; fast ones have a gain of 1.</summary>
    public float SlowGain { get; init; } = 0.35f;

    public float SlowSpeed { get; init; } = 0.05f;
    public float FastSpeed { get; init; } = 0.25f;

    /// <summary>Smoothing time of the measured speed, in seconds.</summary>
    public float SpeedSmoothing { get; init; } = 0.08f;
}
