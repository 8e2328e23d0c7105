using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Feedback;

/// <summary>Something that can be felt. Strength and pitch go from 0 to 1.</summary>
public interface IHaptic;

/// <summary>A single knock.</summary>
public sealed record HapticEmphasisParams([property: JsonProperty("A")] float Amplitude, [property: JsonProperty("B")] float Frequency) : IHaptic;

/// <summary>The same hum for so many seconds.</summary>
public sealed record HapticConstantParams(
    [property: JsonProperty("A")] float Amplitude, [property: JsonProperty("B")] float Frequency, [property: JsonProperty("C")] float Duration) : IHaptic;

/// <summary>Knocks or a hum that change as two curves say; both go from 0 to 1, whatever the duration.</summary>
public sealed record HapticsCurve : IHaptic
{
    private static Curve Rise => Curve.Straight((0, 0), (1, 1));

    /// <summary>What the curves lead: <see cref="HapticType.Emphasis"/> or <see cref="HapticType.Constant"/>.</summary>
    [JsonProperty("A")] public HapticType HapticType { get; init; }

    [JsonProperty("B"), JsonConverter(typeof(AnimationCurveJsonConverter))] public Curve HapticAmplitudeCurve { get; init; } = Rise;
    [JsonProperty("C"), JsonConverter(typeof(AnimationCurveJsonConverter))] public Curve HapticFrequencyCurve { get; init; } = Rise;

    /// <summary>In seconds.</summary>
    [JsonProperty("D")] public float Duration { get; init; }

    /// <summary>What is felt instead while the settings leave it at simple patterns.</summary>
    [JsonIgnore] public HapticPreset FallbackPreset { get; init; } = HapticPreset.None;
}
