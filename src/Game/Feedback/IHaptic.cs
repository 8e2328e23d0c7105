using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Feedback;

/// <summary>Description of a haptic effect. Amplitude and frequency go from 0 to 1.</summary>
public interface IHaptic;

/// <summary>A single tap.</summary>
public sealed record HapticEmphasisParams([property: JsonProperty("A")] float Amplitude, [property: JsonProperty("B")] float Frequency) : IHaptic;

/// <summary>A constant vibration of a duration in seconds.</summary>
public sealed record HapticConstantParams(
    [property: JsonProperty("A")] float Amplitude, [property: JsonProperty("B")] float Frequency, [property: JsonProperty("C")] float Duration) : IHaptic;

/// <summary>Taps or a vibration whose amplitude and frequency follow two curves from 0 to 1, stretched to the duration.</summary>
public sealed record HapticsCurve : IHaptic
{
    private static Curve Rise => Curve.Straight((0, 0), (1, 1));

    /// <summary>The effect that the curves control: <see cref="HapticType.Emphasis"/> or <see cref="HapticType.Constant"/>.</summary>
    [JsonProperty("A")] public HapticType HapticType { get; init; }

    [JsonProperty("B"), JsonConverter(typeof(AnimationCurveJsonConverter))] public Curve HapticAmplitudeCurve { get; init; } = Rise;
    [JsonProperty("C"), JsonConverter(typeof(AnimationCurveJsonConverter))] public Curve HapticFrequencyCurve { get; init; } = Rise;

    /// <summary>In seconds.</summary>
    [JsonProperty("D")] public float Duration { get; init; }

    /// <summary>The simple pattern, played while <see cref="HapticsConfig"/> is switched off.</summary>
    [JsonIgnore] public HapticPreset FallbackPreset { get; init; } = HapticPreset.None;
}
