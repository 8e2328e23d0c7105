using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.App.Quality;

/// <summary>Served values of each quality tier, with the frame rates for leaving it. The built-in values suit the weakest machines.</summary>
public sealed record QualityTierSettingsRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";

    public override string BuiltInJsonText => """
        {
          "A": {
            "1": { "A": 15, "B": 2, "C": 0.423, "H": 2048, "K": false, "M": 1, "P": 60, "Q": 1 },
            "2": { "A": 13, "B": 2, "C": 0.423, "H": 1024, "K": false, "M": 1, "P": 60, "Q": 1 },
            "3": { "A": 7, "B": 1, "H": 512, "K": false, "M": 0.85, "P": 30, "Q": 0.95, "R": 0.033333335 },
            "4": { "A": 0, "B": 1, "H": 256, "K": false, "M": 0.7, "P": 30, "Q": 0.85, "R": 0.033333335 },
            "5": { "A": 0, "B": 1, "H": 256, "K": false, "M": 0.7, "P": 30, "Q": 0.7, "R": 0.033333335 }
          }
        }
        """;

    [JsonProperty("A")] public IReadOnlyDictionary<QualityProfile, QualityTierValues> Tiers { get; init; } = new Dictionary<QualityProfile, QualityTierValues>();
}

public sealed record QualityTierValues
{
    /// <summary>Maximum distance of shadows in metres; 0 disables them.</summary>
    [JsonProperty("A")] public float ShadowDistance { get; init; }

    /// <summary>Number of shadow cascades. The renderer has at most two; with one, all shadows are equally sharp.</summary>
    [JsonProperty("B")] public int ShadowCascadeCount { get; init => field = value is >= 1 and <= 4 ? Math.Min(value, 2) : field; } = 2;

    /// <summary>The part of the shadow distance that the near cascade covers, between 0 and 1; null for a fixed distance.</summary>
    [JsonProperty("C")] public float? Cascade2Split { get; init => field = value is > 0 and < 1 ? value : null; }

    /// <summary>Pixels along a side of the shadow map: a power of two from 256 to 8192. Other values change nothing.</summary>
    [JsonProperty("H")] public int ShadowmapResolution { get; init => field = value is >= 256 and <= 8192 && int.IsPow2(value) ? value : field; } = 1024;

    /// <summary>Render scale relative to the window. A small window is drawn at least as finely as its tier requires.</summary>
    [JsonProperty("M")] public float RenderScale { get; init; }

    /// <summary>A further factor, in windows of every size.</summary>
    [JsonProperty("Q")] public float ResolutionScale { get; init; } = 1;

    /// <summary>Whether the edges of shadows are blurred; null leaves it to the tier.</summary>
    [JsonProperty("K")] public bool? SoftShadows { get; init; }

    [JsonProperty("P")] public int TargetFrameRate { get; init; }

    /// <summary>Seconds of a physics step.</summary>
    [JsonProperty("R")] public float FixedDeltaTime { get; init; } = 0.02f;

    /// <summary>Frame rate below which the next lower tier is used; negative for never.</summary>
    [JsonProperty("Z")] public int DowngradeThresholdFps { get; init; } = -1;

    /// <summary>Frame rate from which the next higher tier is used; negative for never.</summary>
    [JsonProperty("AA")] public int UpgradeThresholdFps { get; init; } = -1;
}
