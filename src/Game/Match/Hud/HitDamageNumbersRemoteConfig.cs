using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Served settings of the damage numbers that rise from a hit, sized in the world. Heights are in metres, the duration in seconds.</summary>
[PartOf("FtueGameplayRemoteConfig", "DamageNumbers")]
public sealed record HitDamageNumbersRemoteConfig : BaseRemoteConfig
{
    /// <summary>In tenths of a metre.</summary>
    public float FontSize { get; init; } = 3;
    public float CriticalFontSize { get; init; } = 4.5f;

    public float Duration { get; init; } = 1.7f;
    public float RiseHeight { get; init; } = 0.5f;
    public float StartHeight { get; init; } = 0.3f;
}
