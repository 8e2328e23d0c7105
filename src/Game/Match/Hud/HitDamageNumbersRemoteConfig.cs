using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Hud;

/// <summary>Served settings of the damage numbers that rise from a hit, sized in the world. Heights are in metres, the duration in seconds.</summary>
[PartOf("FtueGameplayRemoteConfig", "DamageNumbers")]
public sealed class HitDamageNumbersRemoteConfig : BaseRemoteConfig
{
    /// <summary>In tenths of a metre.</summary>
    public float FontSize { get; set; } = 3;
    public float CriticalFontSize { get; set; } = 4.5f;

    public float Duration { get; set; } = 1.7f;
    public float RiseHeight { get; set; } = 0.5f;
    public float StartHeight { get; set; } = 0.3f;
}
