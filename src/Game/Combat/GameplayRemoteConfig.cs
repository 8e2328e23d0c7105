using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Combat;

/// <summary>Served settings for the presentation of a duel. Times are in seconds, chances from 0 to 1.</summary>
public sealed class GameplayRemoteConfig : BaseRemoteConfig
{
    private const float SlowestFlight = 0.05f;
    private const float FastestFlight = 20;

    /// <summary>Time scale while a projectile flies.</summary>
    public float ArrowFlyTimeScale
    {
        get;
        set => field = value is >= SlowestFlight and <= FastestFlight ? value : throw new ArgumentOutOfRangeException(
            nameof(ArrowFlyTimeScale), value, $"Time cannot run so fast while a projectile flies: {SlowestFlight} to {FastestFlight} is possible.");
    } = 1;

    /// <summary>Debug override of the time scale; never served.</summary>
    [JsonIgnore] public float? ArrowFlyTimeScaleOverride { get; set; }

    /// <summary>Removes landed projectiles after a while, with a fade.</summary>
    public bool RemoveProjectiles { get; set; }
    public float RemoveProjectileAfterSeconds { get; set; }
    public float FadeOutDurationSeconds { get; set; }

    /// <summary>Displays the last shot's complete trajectory, up to its actual landing point.</summary>
    public bool EnableLastShotFullTrajectory { get; set; }

    public bool ShowArrowDuringAiming { get; set; }

    /// <summary>Master switch of the 2D effects on the screen; the next three settings are single effects.</summary>
    public bool Enable2DVfx { get; set; } = true;
    public bool EnableArrowFlightVfx { get; set; }
    public bool EnableHeadshotOverlay { get; set; }
    public bool EnableCompactHeadshot { get; set; }

    public float HeadshotFullscreenDelaySeconds { get; set; } = 1;
    public bool EnableComicOverlays { get; set; }
    public float LaughChance { get; set; } = 0.15f;
    public float LaughCooldownSeconds { get; set; } = 8;
    public float ComicBubbleChance { get; set; } = 0.6f;
    public bool EnableDamageFlyOffs { get; set; }
    public bool HideCombatPower { get; set; }
    public bool HideAngleOutsidePlayerTurn { get; set; }
}
