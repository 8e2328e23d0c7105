using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Feedback;

/// <summary>Served rules of haptic feedback. Switched off, simple vibrations replace them.</summary>
public sealed class HapticsConfig : JsonRemoteConfig
{
    public override string BuiltInJsonText => "{\"IsEnabled\":false}";
    public override string MinVersion => "0.55.0.0";

    [JsonProperty("B")] public Dictionary<HapticsAction, HapticsRule> HapticsRules { get; set; } = [];

    /// <summary>Degrees of aim between two ticks.</summary>
    [JsonProperty("C")] public float AimingHapticAngleThreshold { get; set; } = 1;

    /// <summary>Seconds between two pulses while a projectile flies.</summary>
    [JsonProperty("D")] public float ProjectileFlightHapticIntervalNormal { get; set; } = 0.2f;

    /// <summary>The same in slow motion.</summary>
    [JsonProperty("E")] public float ProjectileFlightHapticIntervalSlowMo { get; set; } = 0.2f;
}
