using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Served settings for generating an opponent's equipment from a combat power.</summary>
public sealed record EquipmentGenerationConfig
{
    [JsonProperty("a")] public IReadOnlyList<RarityOption> WeaponOptions { get; init => field = [.. (value ?? []).OfType<RarityOption>()]; } = [];
    [JsonProperty("b")] public IReadOnlyList<RarityOption> BodyOptions { get; init => field = [.. (value ?? []).OfType<RarityOption>()]; } = [];
    [JsonProperty("c")] public IReadOnlyList<RarityOption> HeadOptions { get; init => field = [.. (value ?? []).OfType<RarityOption>()]; } = [];

    /// <summary>Applied in order, each as often as the power allows.</summary>
    [JsonProperty("d")] public IReadOnlyList<UpgradeStep> UpgradeSteps { get; init => field = [.. (value ?? []).OfType<UpgradeStep>()]; } = [];

    public IReadOnlyList<RarityOption> GetOptions(EquipmentSlotType slot) => slot switch
    {
        EquipmentSlotType.Uniform => BodyOptions,
        EquipmentSlotType.Glasses => HeadOptions,
        _ => WeaponOptions,
    };

    /// <summary>Rarity that is available for a slot while its share of the power is within a range.</summary>
    public sealed record RarityOption
    {
        [JsonProperty("a")] public RarityType Rarity { get; init; }

        /// <summary>Relative probability.</summary>
        [JsonProperty("b")] public int Weight { get; init => field = Math.Max(0, value); }

        [JsonProperty("c")] public int MinPowerReq { get; init; }
        [JsonProperty("e")] public int MaxPowerReq { get; init; }

        /// <summary>Restricts the rarity to these items; empty allows all.</summary>
        [JsonProperty("d")] public IReadOnlyList<string> Whitelist { get; init => field = value ?? []; } = [];
    }

    public sealed record UpgradeStep
    {
        private const int Most = 1000;

        [JsonProperty("a")] public int Stars { get; init => field = Math.Clamp(value, 0, Most); }
        [JsonProperty("b")] public int Levels { get; init => field = Math.Clamp(value, 0, Most); }
    }
}
