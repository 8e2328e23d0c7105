using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Controls;

/// <summary>Takes back what a finger does to the aim as it leaves the screen.</summary>
[PartOf("FtueGameplayRemoteConfig", "Jitter")]
public sealed class ReleaseJitterFilterRemoteConfig : BaseRemoteConfig
{
    /// <summary>How many seconds before the release are looked at.</summary>
    public float Window { get; set; } = 0.4f;

    /// <summary>Degrees a second from which on a movement counts as a flick.</summary>
    public float SpeedThreshold { get; set; } = 80;

    /// <summary>Degrees that are worth taking back.</summary>
    public float MinAngle { get; set; } = 0.3f;
}
