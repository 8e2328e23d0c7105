using Newtonsoft.Json;

namespace Farshot.Game.Feedback;

/// <summary>Haptic feedback for one game event. The type selects which of the three descriptions is used.</summary>
public sealed record HapticsRule
{
    [JsonProperty("A")] public HapticType HapticType { get; init; }
    [JsonProperty("B")] public HapticConstantParams? ConstantData { get; init; }
    [JsonProperty("C")] public HapticEmphasisParams? EmphasisData { get; init; }
    [JsonProperty("D")] public HapticsCurve? CurveData { get; init; }

    /// <summary>The simple pattern, played while <see cref="HapticsConfig"/> is switched off.</summary>
    [JsonProperty("E")] public HapticPreset FallbackPreset { get; init; } = HapticPreset.None;

    [JsonIgnore]
    public IHaptic? Haptic => HapticType switch
    {
        HapticType.Constant => ConstantData,
        HapticType.Emphasis => EmphasisData,
        HapticType.Curve => CurveData,
        _ => null,
    };
}
