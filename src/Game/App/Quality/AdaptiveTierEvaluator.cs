using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Publisher;

namespace Farshot.Game.App.Quality;

/// <summary>Adaptive quality: measures the frame rate of each match and changes the machine's quality tier by at most one step afterwards.</summary>
public sealed class AdaptiveTierEvaluator(
    QualityManager quality,
    AdaptiveTierState state,
    RemoteConfigsManager configs,
    GameStateManager states,
    Stage stage,
    FrameTime time,
    Lifecycle lifecycle,
    AnalyticsManager analytics) : IInitialize, ITick
{
    private const double LongestFrame = 0.5; // seconds; a single longer frame is a pause or a dragged window, and tells nothing about the machine

    private bool isNew; // the machine has no tier from an earlier session
    private double warmup;
    private double seconds;
    private double frames; // weighted by the resolution scale
    private bool isMeasuring;
    private double lastFrame;
    private bool isSlow; // the last frame was a long one

    private QualityTierRemoteConfig Config => configs.Get<QualityTierRemoteConfig>();
    private bool IsOn => Config is { IsEnabled: true, AdaptiveEnabled: true };

    public void Initialize()
    {
        states.OnGameStateChanged += (now, before) =>
        {
            if (before is GameState.Match) FinishMatch();
            if (now is not GameState.Match || !IsOn) return;
            isMeasuring = true;
            warmup = Config.AdaptiveWarmupSeconds;
            seconds = frames = 0;
        };
        stage.RendererChanged += () => // after the first choice
        {
            if (!IsOn) return;
            if (isNew && stage.IsSoftwareRendered && Config.GetSoftwareTier(Environment.ProcessorCount) is { } tier) state.Seed(tier);
            if (IsTooRich(state.CurrentTier)) state.CurrentTier = QualityProfile.Tier2;
            quality.ForceProfile(state.CurrentTier);
        };
        lifecycle.Quitting += KeepMeasurement;
        ChooseTier();
    }

    public void Tick()
    {
        var (length, wasSlow) = (time.Real - lastFrame, isSlow);
        (lastFrame, isSlow) = (time.Real, length > LongestFrame);
        if (!isMeasuring || length <= 0 || isSlow && !wasSlow) return;
        if (warmup > 0)
        {
            warmup -= length;
            return;
        }
        seconds += length;
        // the gain of dynamic resolution must not look like room for a higher tier, nor a slow display like a slow machine
        frames += stage.Resolution.Scale * stage.FramesPerRefresh;
    }

    private void FinishMatch()
    {
        KeepMeasurement();
        ChooseTier();
    }

    private void KeepMeasurement()
    {
        if (isMeasuring && frames > 0) state.SaveLastSession((float)(frames / seconds), quality.Profile);
        isMeasuring = false;
    }

    private void ChooseTier()
    {
        if (!IsOn)
        {
            if (state.IsSeeded) state.ClearAll();
            return;
        }
        if (state.IsSeeded) Evaluate();
        else
        {
            isNew = true;
            state.Seed(Config.GetClampedTier());
            Log.Warning($"AdaptiveTierEvaluator. Seeded adaptive tier {state.CurrentTier} from server segmentation.");
        }
        if (quality.Profile != state.CurrentTier) quality.ForceProfile(state.CurrentTier);
    }

    private void Evaluate()
    {
        if (state.CooldownRemaining > 0)
        {
            state.CooldownRemaining--;
            return;
        }
        if (!state.HasLastSessionSample) return;
        var tiers = configs.Get<QualityTierSettingsRemoteConfig>().Tiers;
        var (tier, fps, measuredTier) = (state.CurrentTier, state.LastSessionFps, state.LastSessionTier);
        var limits = tiers.GetValueOrDefault(tier);
        if (measuredTier == tier && limits is null) return; // the measurement counts once the tier is served again
        state.ClearLastSession();
        if (measuredTier != tier) return;
        var next = tier + StepFor(fps, limits!);
        if (next != tier && tiers.ContainsKey(next) && !IsTooRich(next)) Move(tier, next, fps);
    }

    private bool IsTooRich(QualityProfile tier) => tier is QualityProfile.Tier1 && stage.IsSoftwareRendered; // multisampling is far too slow in software

    private static int StepFor(float fps, QualityTierValues limits) =>
        limits.DowngradeThresholdFps >= 0 && fps < limits.DowngradeThresholdFps ? 1
        : limits.UpgradeThresholdFps >= 0 && fps >= limits.UpgradeThresholdFps ? -1
        : 0;

    private void Move(QualityProfile tier, QualityProfile next, float fps)
    {
        var direction = next > tier ? "Downgrade" : "Upgrade";
        (state.CurrentTier, state.CooldownRemaining) = (next, Config.AdaptiveCooldownSessions);
        Log.Warning(string.Create(CultureInfo.InvariantCulture, $"AdaptiveTierEvaluator. {direction}: {tier} -> {next} (measured {fps:F1} fps)."));
        analytics.SendCustomEvent(
            "adaptive_quality_tier_changed",
            ("previous_tier", (int)tier),
            ("new_tier", (int)next),
            ("direction", direction),
            ("measured_avg_fps", fps),
            ("server_seeded_tier", (int)state.ServerSeededTier));
    }
}
