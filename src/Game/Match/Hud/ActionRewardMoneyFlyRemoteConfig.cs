using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>How the money of a feat flies to where it is counted.</summary>
[PartOf("FtueGameplayRemoteConfig", "MoneyFly")]
public sealed class ActionRewardMoneyFlyRemoteConfig : BaseRemoteConfig
{
    /// <summary>Seconds.</summary>
    public float FlyDuration { get; set; } = 0.5f;

    /// <summary>Its size when it starts, against that of the counter's coin.</summary>
    public float StartScale { get; set; } = 1.6f;

    /// <summary>How much the counter's coin swells when it arrives.</summary>
    public float PunchScale { get; set; } = 0.3f;
}
