using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Fine ticks between those that every degree gives.</summary>
[PartOf("FtueGameplayRemoteConfig", "Haptic")]
public sealed class AimingMinorHapticRemoteConfig : BaseRemoteConfig
{
    /// <summary>Degrees from tick to tick, as the meter counts them.</summary>
    public float StepDisplayDegrees { get; set; } = 0.25f;

    public float Amplitude { get; set; } = 0.03f;
    public float Frequency { get; set; } = 0.5f;
    public float MinIntervalSeconds { get; set; } = 0.035f;
}
