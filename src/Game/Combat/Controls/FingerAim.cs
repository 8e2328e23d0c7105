using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Combat.Controls;

/// <summary>Converts the drag of a finger into pitch and yaw.</summary>
internal sealed class FingerAim(RemoteConfigsManager configs, FrameTime time)
{
    private const float HalfRange = 0.5f; // share of the screen's height from the middle of the aim to its end
    private const float MostYaw = 15;

    private readonly SlowPrecision precision = new();
    private readonly ReleaseJitterFilter jitter = new();
    private Vector2 start; // distance that the finger had moved before the drag counted, as a share of the screen

    public void Begin(Touch touch)
    {
        start = touch.Share;
        precision.Reset();
        jitter.Clear();
    }

    /// <summary>The present aim in degrees.</summary>
    public (float Pitch, float Yaw) Follow(Touch touch)
    {
        var way = touch.Share - start;
        if (configs.Get<AimingSlowPrecisionRemoteConfig>() is { IsEnabled: true } slow) way.Y = precision.Filter(way.Y, HalfRange, time.UnscaledDelta, slow);
        return (
            float.Lerp(PlayerController.MaxAngle, PlayerController.MinAngle, Math.Clamp((HalfRange + way.Y) / (2 * HalfRange), 0, 1)),
            float.Lerp(-MostYaw, MostYaw, Math.Clamp((HalfRange + way.X) / (2 * HalfRange), 0, 1)));
    }

    /// <summary>Records an aim for <see cref="FindSteadyAim"/>.</summary>
    public void Record(Vector3 angles)
    {
        if (configs.Get<ReleaseJitterFilterRemoteConfig>() is { IsEnabled: true } settings) jitter.Record(time.Unscaled, angles, settings.Window);
    }

    /// <summary>The aim before the finger slipped at the release; null when it did not slip.</summary>
    public Vector3? FindSteadyAim(Vector3 angles)
    {
        if (configs.Get<ReleaseJitterFilterRemoteConfig>() is not { IsEnabled: true } settings) return null;
        var steady = jitter.FindSteadyAim(time.Unscaled, angles, settings);
        jitter.Clear();
        return steady;
    }
}
