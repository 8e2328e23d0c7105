using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Served settings of the animation that moves a feat's money to the counter.</summary>
[PartOf("FtueGameplayRemoteConfig", "MoneyFly")]
public sealed class ActionRewardMoneyFlyRemoteConfig : BaseRemoteConfig
{
    /// <summary>In seconds.</summary>
    public float FlyDuration { get; set; } = 0.5f;

    /// <summary>Scale at the start, relative to the counter's coin.</summary>
    public float StartScale { get; set; } = 1.6f;

    /// <summary>How much the counter's coin is scaled up on arrival.</summary>
    public float PunchScale { get; set; } = 0.3f;
}
