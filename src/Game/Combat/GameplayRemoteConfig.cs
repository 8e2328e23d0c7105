using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Combat;

/// <summary>How a duel is shown. Times are in seconds, chances from 0 to 1.</summary>
public sealed class GameplayRemoteConfig : BaseRemoteConfig
{
    private const float SlowestFlight = 0.05f;
    private const float FastestFlight = 20;

    /// <summary>How fast time runs while a projectile flies.</summary>
    public float ArrowFlyTimeScale
    {
        get;
        set => field = value is >= SlowestFlight and <= FastestFlight ? value : throw new ArgumentOutOfRangeException(
            nameof(ArrowFlyTimeScale), value, $"Time cannot run so fast while a projectile flies: {SlowestFlight} to {FastestFlight} is possible.");
    } = 1;

    /// <summary>Counts instead while somebody tries things out. It is never served.</summary>
    [JsonIgnore] public float? ArrowFlyTimeScaleOverride { get; set; }

    /// <summary>Projectiles that have landed are taken away after a while, and fade before.</summary>
    public bool RemoveProjectiles { get; set; }
    public float RemoveProjectileAfterSeconds { get; set; }
    public float FadeOutDurationSeconds { get; set; }

    /// <summary>The line of the last shot stays in full, up to where it really landed.</summary>
    public bool EnableLastShotFullTrajectory { get; set; }

    public bool ShowArrowDuringAiming { get; set; }

    /// <summary>Switches all drawn effects on the screen; the three after it are some of them.</summary>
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
