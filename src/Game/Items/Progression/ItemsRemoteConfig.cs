using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Progression;

/// <summary>Served settings of the items' growth and prices, used by <see cref="ItemProgression"/>.</summary>
public sealed record ItemsRemoteConfig
{
    /// <summary>Limit of served and saved levels; a damaged save may contain two billion.</summary>
    public const int HighestLevel = 999;

    public int MaxUpgradeLevel { get; init => field = RangeValidation.Within(value, 1, HighestLevel, field); } = 100;
    public int MaxStars { get; init; } = 5;

    /// <summary>Level bonus of each rarity when an item's strength is calculated.</summary>
    [JsonConverter(typeof(JsonTextConverter))]
    public IReadOnlyDictionary<RarityType, int> RarityLevelAdjustments { get; init; } =
        new Dictionary<RarityType, int> { [RarityType.Uncommon] = 0, [RarityType.Rare] = 10, [RarityType.Epic] = 20 };

    [JsonConverter(typeof(JsonTextConverter))]
    public IReadOnlyList<LevelSegment> LevelScalingDataForDamage { get; init; } = StrengthCurve();

    [JsonConverter(typeof(JsonTextConverter))]
    public IReadOnlyList<LevelSegment> LevelScalingDataForHp { get; init; } = StrengthCurve();

    /// <summary>Level bonus of each rarity when the price of the next level is calculated.</summary>
    [JsonConverter(typeof(JsonTextConverter))]
    public IReadOnlyDictionary<RarityType, int> LevelAdjustmentsForLevelUp { get; init; } =
        new Dictionary<RarityType, int> { [RarityType.Uncommon] = 0, [RarityType.Rare] = 6, [RarityType.Epic] = 13 };

    [JsonConverter(typeof(JsonTextConverter))]
    public IReadOnlyList<LevelSegment> SoftCurrencyCostLevelScaleData { get; init; } =
        [new(5, 1.075m), new(15, 1.055m), new(25, 1.038m), new(40, 1.03m), new(60, 1.025m), new(100, 1.02m), new(99999999, 1.015m)];

    /// <summary>The price of a first upgrade, before the growth curve is applied.</summary>
    public int InitialLevelUpSCCost { get; init; } = 100;

    /// <summary>Number of cards for the next star.</summary>
    [JsonConverter(typeof(JsonTextConverter))]
    public RankUpCosts CostsForRankUp { get; init; } = RankUpCosts.ForAll(10, 25, 50, 100, 250);

    /// <summary>Whether stars may also cost gems.</summary>
    public bool IsGemCostEnabled { get; init; }

    [JsonConverter(typeof(JsonTextConverter))]
    public RankUpCosts GemCostsForRankUp { get; init; } = RankUpCosts.ForAll(10, 20, 30, 40, 50);

    // Weights of damage and health in an item's combat power.
    public decimal DamagePowerMultiplier { get; init => field = RangeValidation.Within(value, 0.01m, 100, field); } = 1;
    public decimal HealthPowerMultiplier { get; init => field = RangeValidation.Within(value, 0.01m, 100, field); } = 0.25m;

    private static IReadOnlyList<LevelSegment> StrengthCurve() =>
    [
        new(2, 1.1m), new(4, 1.095m), new(6, 1.09m), new(9, 1.085m), new(12, 1.08m), new(15, 1.075m), new(19, 1.07m), new(24, 1.065m),
        new(29, 1.06m), new(35, 1.055m), new(42, 1.05m), new(51, 1.045m), new(63, 1.04m), new(78, 1.035m), new(100, 1.03m), new(99999999, 1.025m),
    ];
}
