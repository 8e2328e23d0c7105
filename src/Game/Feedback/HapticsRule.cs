using Newtonsoft.Json;

namespace Farshot.Game.Feedback;

/// <summary>What is felt at one moment of play. Of the three descriptions the one counts that the type names.</summary>
public sealed class HapticsRule
{
    [JsonProperty("A")] public HapticType HapticType { get; set; }
    [JsonProperty("B")] public HapticConstantParams? ConstantData { get; set; }
    [JsonProperty("C")] public HapticEmphasisParams? EmphasisData { get; set; }
    [JsonProperty("D")] public HapticsCurve? CurveData { get; set; }

    /// <summary>What is felt instead while the settings leave it at simple patterns.</summary>
    [JsonProperty("E")] public HapticPreset FallbackPreset { get; set; } = HapticPreset.None;

    [JsonIgnore]
    public IHaptic? Haptic => HapticType switch
    {
        HapticType.Constant => ConstantData,
        HapticType.Emphasis => EmphasisData,
        HapticType.Curve => CurveData,
        _ => null,
    };
}
