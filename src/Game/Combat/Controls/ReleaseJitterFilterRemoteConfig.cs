using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Served settings of <see cref="ReleaseJitterFilter"/>, which removes the finger's jitter at the release.</summary>
[PartOf("FtueGameplayRemoteConfig", "Jitter")]
public sealed record ReleaseJitterFilterRemoteConfig : BaseRemoteConfig
{
    /// <summary>Length of the examined history before the release, in seconds.</summary>
    public float Window { get; init; } = 0.4f;

    /// <summary>Minimum speed of a flick, in degrees a second.</summary>
    public float SpeedThreshold { get; init; } = 80;

    /// <summary>Smallest correction, in degrees.</summary>
    public float MinAngle { get; init; } = 0.3f;
}
