using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Combat;

/// <summary>Served settings for the presentation of a duel. Times are in seconds, chances from 0 to 1.</summary>
public sealed record GameplayRemoteConfig : BaseRemoteConfig
{
    private const float SlowestFlight = 0.05f;
    private const float FastestFlight = 20;

    /// <summary>Time scale while a projectile flies.</summary>
    public float ArrowFlyTimeScale
    {
        get;
        init => field = value is >= SlowestFlight and <= FastestFlight ? value : throw new ArgumentOutOfRangeException(
            nameof(ArrowFlyTimeScale), value, $"Time cannot run so fast while a projectile flies: {SlowestFlight} to {FastestFlight} is possible.");
    } = 1;

    /// <summary>Debug override of the time scale; never served.</summary>
    [JsonIgnore] public float? ArrowFlyTimeScaleOverride { get; init; }

    /// <summary>Removes landed projectiles after a while, with a fade.</summary>
    public bool RemoveProjectiles { get; init; }
    public float RemoveProjectileAfterSeconds { get; init; }
    public float FadeOutDurationSeconds { get; init; }

    /// <summary>Displays the last shot's complete trajectory, up to its actual landing point.</summary>
    public bool EnableLastShotFullTrajectory { get; init; }

    public bool ShowArrowDuringAiming { get; init; }

    /// <summary>Master switch of the 2D effects on the screen; the next three settings are single effects.</summary>
    public bool Enable2DVfx { get; init; } = true;
    public bool EnableArrowFlightVfx { get; init; }
    public bool EnableHeadshotOverlay { get; init; }
    public bool EnableCompactHeadshot { get; init; }

    public float HeadshotFullscreenDelaySeconds { get; init; } = 1;
    public bool EnableComicOverlays { get; init; }
    public float LaughChance { get; init; } = 0.15f;
    public float LaughCooldownSeconds { get; init; } = 8;
    public float ComicBubbleChance { get; init; } = 0.6f;
    public bool EnableDamageFlyOffs { get; init; }
    public bool HideCombatPower { get; init; }
    public bool HideAngleOutsidePlayerTurn { get; init; }
}
