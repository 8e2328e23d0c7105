using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Served settings of the animation that moves a feat's money to the counter.</summary>
[PartOf("FtueGameplayRemoteConfig", "MoneyFly")]
public sealed record ActionRewardMoneyFlyRemoteConfig : BaseRemoteConfig
{
    /// <summary>In seconds.</summary>
    public float FlyDuration { get; init; } = 0.5f;

    /// <summary>Scale at the start, relative to the counter's coin.</summary>
    public float StartScale { get; init; } = 1.6f;

    /// <summary>How much the counter's coin is scaled up on arrival.</summary>
    public float PunchScale { get; init; } = 0.3f;
}
