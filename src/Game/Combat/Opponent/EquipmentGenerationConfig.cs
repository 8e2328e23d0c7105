using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Combat.Opponent;

/// <summary>How equipment is put together for an opponent of a given combat power.</summary>
public sealed record EquipmentGenerationConfig
{
    [JsonProperty("a")] public IReadOnlyList<RarityOption> WeaponOptions { get; init => field = [.. (value ?? []).OfType<RarityOption>()]; } = [];
    [JsonProperty("b")] public IReadOnlyList<RarityOption> BodyOptions { get; init => field = [.. (value ?? []).OfType<RarityOption>()]; } = [];
    [JsonProperty("c")] public IReadOnlyList<RarityOption> HeadOptions { get; init => field = [.. (value ?? []).OfType<RarityOption>()]; } = [];

    /// <summary>In their order, each as often as the power allows.</summary>
    [JsonProperty("d")] public IReadOnlyList<UpgradeStep> UpgradeSteps { get; init => field = [.. (value ?? []).OfType<UpgradeStep>()]; } = [];

    public IReadOnlyList<RarityOption> GetOptions(EquipmentSlotType slot) => slot switch
    {
        EquipmentSlotType.Uniform => BodyOptions,
        EquipmentSlotType.Glasses => HeadOptions,
        _ => WeaponOptions,
    };

    /// <summary>A rarity that a slot may have while its share of the power lies between two bounds.</summary>
    public sealed record RarityOption
    {
        [JsonProperty("a")] public RarityType Rarity { get; init; }

        /// <summary>How often it is chosen, compared with the others.</summary>
        [JsonProperty("b")] public int Weight { get; init => field = Math.Max(0, value); }

        [JsonProperty("c")] public int MinPowerReq { get; init; }
        [JsonProperty("e")] public int MaxPowerReq { get; init; }

        /// <summary>The only items of the rarity that are used; all, when there are none here.</summary>
        [JsonProperty("d")] public IReadOnlyList<string> Whitelist { get; init => field = value ?? []; } = [];
    }

    public sealed record UpgradeStep
    {
        private const int Most = 1000;

        [JsonProperty("a")] public int Stars { get; init => field = Math.Clamp(value, 0, Most); }
        [JsonProperty("b")] public int Levels { get; init => field = Math.Clamp(value, 0, Most); }
    }
}
