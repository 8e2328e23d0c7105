using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Feedback;

/// <summary>Served rules of haptic feedback. Switched off, simple vibrations replace them.</summary>
public sealed record HapticsConfig : JsonRemoteConfig
{
    public override string BuiltInJsonText => "{\"IsEnabled\":false}";
    public override string MinVersion => "0.55.0.0";

    [JsonIgnore] public IReadOnlyDictionary<HapticsAction, HapticsRule> HapticsRules { get; init; } = new Dictionary<HapticsAction, HapticsRule>();

    /// <summary>The rules as served, by the names of their actions. An unknown name is logged and leaves the others in force.</summary>
    [JsonProperty("B")]
    public IReadOnlyDictionary<string, HapticsRule> ServedRules
    {
        init
        {
            Dictionary<HapticsAction, HapticsRule> rules = [];
            foreach (var (name, rule) in value)
            {
                if (Enum.TryParse(name, out HapticsAction action) && Enum.IsDefined(action)) rules[action] = rule;
                else Log.Warning($"[RemoteConfigs] There is no haptic action {name}");
            }
            HapticsRules = rules;
        }
    }

    /// <summary>Degrees of aim between two ticks.</summary>
    [JsonProperty("C")] public float AimingHapticAngleThreshold { get; init; } = 1;

    /// <summary>Seconds between two pulses while a projectile flies.</summary>
    [JsonProperty("D")] public float ProjectileFlightHapticIntervalNormal { get; init; } = 0.2f;

    /// <summary>The same in slow motion.</summary>
    [JsonProperty("E")] public float ProjectileFlightHapticIntervalSlowMo { get; init; } = 0.2f;
}
