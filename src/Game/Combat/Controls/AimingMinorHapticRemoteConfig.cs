using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Served settings for the fine haptic ticks between those of every degree.</summary>
[PartOf("FtueGameplayRemoteConfig", "Haptic")]
public sealed record AimingMinorHapticRemoteConfig : BaseRemoteConfig
{
    /// <summary>Degrees between ticks, on the scale of the angle meter.</summary>
    public float StepDisplayDegrees { get; init; } = 0.25f;

    public float Amplitude { get; init; } = 0.03f;
    public float Frequency { get; init; } = 0.5f;
    public float MinIntervalSeconds { get; init; } = 0.035f;
}
