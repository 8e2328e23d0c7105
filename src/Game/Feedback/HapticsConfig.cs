using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Feedback;

/// <summary>Served rules of haptic feedback. Switched off, simple vibrations replace them.</summary>
public sealed class HapticsConfig : JsonRemoteConfig
{
    public override string BuiltInJsonText => "{\"IsEnabled\":false}";
    public override string MinVersion => "0.55.0.0";

    [JsonIgnore] public Dictionary<HapticsAction, HapticsRule> HapticsRules { get; } = [];

    /// <summary>The rules as served, by the names of their actions. An unknown name is logged and leaves the others in force.</summary>
    [JsonProperty("B")]
    public IReadOnlyDictionary<string, HapticsRule> ServedRules
    {
        set
        {
            HapticsRules.Clear();
            foreach (var (name, rule) in value)
            {
                if (Enum.TryParse(name, out HapticsAction action) && Enum.IsDefined(action)) HapticsRules[action] = rule;
                else Log.Warning($"[RemoteConfigs] There is no haptic action {name}");
            }
        }
    }

    /// <summary>Degrees of aim between two ticks.</summary>
    [JsonProperty("C")] public float AimingHapticAngleThreshold { get; set; } = 1;

    /// <summary>Seconds between two pulses while a projectile flies.</summary>
    [JsonProperty("D")] public float ProjectileFlightHapticIntervalNormal { get; set; } = 0.2f;

    /// <summary>The same in slow motion.</summary>
    [JsonProperty("E")] public float ProjectileFlightHapticIntervalSlowMo { get; set; } = 0.2f;
}
