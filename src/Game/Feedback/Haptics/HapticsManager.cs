using Farshot.Engine;
using Farshot.Engine.Input;
using Farshot.Game.Config.Remote;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.Feedback.Haptics;

/// <summary>
/// Plays haptic feedback for game events on the gamepad, by the rules of <see cref="HapticsConfig"/>. While these are switched
/// off, <see cref="VibrationManager"/> plays simple patterns; callers call both. Mode and rules stay the same until the next start.
/// </summary>
public sealed class HapticsManager(Gamepads gamepads, FrameTime time, SoundManager sounds, RemoteConfigsManager configs) : IInitialize, ITick
{
    private const float KnockSeconds = 0.05f;

    private IReadOnlyDictionary<HapticsAction, HapticsRule>? rules; // read at the first action
    private bool isExtended;
    private HapticsCurve? curve;
    private double curveStart;

    /// <summary>The player's setting for haptics.</summary>
    public bool IsEnabled
    {
        get;
        set
        {
            field = value;
            if (!value) Stop();
        }
    } = true;

    /// <summary>Raised for each event with a rule, also when haptics are disabled.</summary>
    public event Action<HapticsAction>? Played;

    public void Initialize() => isExtended = configs.Get<HapticsConfig>().IsEnabled;

    /// <summary>Plays the rules' full haptics.</summary>
    public void EnableExtendedHaptics() => isExtended = true;

    /// <summary>Plays the rules' simple patterns.</summary>
    public void DisableExtendedHaptics() => isExtended = false;

    public void PlayAction(HapticsAction action)
    {
        if (action is HapticsAction.None) return;
        rules ??= configs.Get<HapticsConfig>().HapticsRules;
        if (rules.GetValueOrDefault(action) is not { } rule) return;
        Played.Raise(action, this);
        if (!isExtended) Play(rule.FallbackPreset);
        else if (rule.Haptic is { } haptic) Play(haptic);
    }

    public void Play(IHaptic haptic)
    {
        switch (haptic)
        {
            case HapticEmphasisParams knock:
                PlayEmphasis(knock.Amplitude, knock.Frequency);
                break;
            case HapticConstantParams hum:
                PlayConstant(hum.Amplitude, hum.Frequency, hum.Duration);
                break;
            case HapticsCurve change when isExtended:
                (curve, curveStart) = (change, time.Unscaled);
                break;
            case HapticsCurve change:
                Play(change.FallbackPreset);
                break;
        }
    }

    /// <summary>Plays a single light tap; both values from 0 to 1.</summary>
    public void PlayEmphasis(float amplitude, float frequency) => PlayConstant(amplitude, frequency, KnockSeconds);

    public void PlayConstant(float amplitude, float frequency, float seconds) => Pulse(amplitude, frequency, seconds, delay: 0);

    /// <summary>Sound and haptics of a pressed button.</summary>
    public void PlayButtonPress()
    {
        sounds.Play(SoundConstants.General.Click, force: true);
        if (isExtended) PlayAction(HapticsAction.UITap);
        else Replace(new HapticEmphasisParams(0.2f, 0.1f));
    }

    /// <summary>Haptics of a refused action.</summary>
    public void PlayDeny()
    {
        if (isExtended) PlayAction(HapticsAction.UITapLocked);
        else Replace(new HapticConstantParams(0.4f, 0.2f, 0.5f));
    }

    /// <summary>Stops all haptics.</summary>
    public void Stop()
    {
        gamepads.Stop();
        curve = null;
    }

    public void Tick()
    {
        if (curve is null) return;
        var share = (float)(time.Unscaled - curveStart) / curve.Duration;
        if (!(share < 1))
        {
            curve = null;
            return;
        }
        var (amplitude, frequency) = (curve.HapticAmplitudeCurve[share], curve.HapticFrequencyCurve[share]);
        if (curve.HapticType is HapticType.Emphasis) PlayEmphasis(amplitude, frequency);
        else if (curve.HapticType is HapticType.Constant) PlayConstant(amplitude, frequency, time.UnscaledDelta * 2); // the next frame renews it
    }

    private void Replace(IHaptic haptic)
    {
        Stop();
        Play(haptic);
    }

    private void Play(HapticPreset preset)
    {
        (float Amplitude, float Frequency, float Seconds)[] pulses = preset switch
        {
            HapticPreset.Selection => [(0.2f, 0.7f, 0.03f)],
            HapticPreset.Success => [(0.35f, 0.5f, 0.06f), (0.6f, 0.6f, 0.09f)],
            HapticPreset.Warning => [(0.6f, 0.4f, 0.09f), (0.35f, 0.3f, 0.06f)],
            HapticPreset.Failure => [(0.5f, 0.3f, 0.06f), (0.5f, 0.3f, 0.06f), (0.7f, 0.2f, 0.12f)],
            HapticPreset.LightImpact => [(0.3f, 0.5f, 0.05f)],
            HapticPreset.MediumImpact => [(0.5f, 0.4f, 0.07f)],
            HapticPreset.HeavyImpact => [(0.9f, 0.3f, 0.12f)],
            HapticPreset.RigidImpact => [(0.7f, 0.9f, 0.04f)],
            HapticPreset.SoftImpact => [(0.4f, 0.1f, 0.1f)],
            _ => [],
        };
        var start = 0f;
        foreach (var (amplitude, frequency, seconds) in pulses)
        {
            Pulse(amplitude, frequency, seconds, start);
            start += seconds + 0.07f;
        }
    }

    /// <summary>Low frequencies go to the strong motor, high ones to the weak one.</summary>
    private void Pulse(float amplitude, float frequency, float seconds, float delay)
    {
        if (IsEnabled && amplitude > 0) gamepads.Pulse(amplitude * (1 - frequency), amplitude * frequency, seconds, delay);
    }
}
