using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Lets a slow finger aim finer. Speeds are in screen heights a second.</summary>
[PartOf("FtueGameplayRemoteConfig", "Precision")]
public sealed class AimingSlowPrecisionRemoteConfig : BaseRemoteConfig
{
    /// <summary>How much of a slow finger's way counts; a fast one's counts in full.</summary>
    public float SlowGain { get; set; } = 0.35f;

    public float SlowSpeed { get; set; } = 0.05f;
    public float FastSpeed { get; set; } = 0.25f;

    /// <summary>Over so many seconds the speed is taken.</summary>
    public float SpeedSmoothing { get; set; } = 0.08f;
}
