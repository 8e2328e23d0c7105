using Newtonsoft.Json;

namespace Farshot.Game.Items.Economy;

/// <summary>Income formula for a range of levels: a base value plus the level to a power.</summary>
public sealed record LevelIncomeFrequency
{
    [JsonProperty("A")] public int MinLevel { get; init; } = 1;
    [JsonProperty("B")] public int MaxLevel { get; init; } = 10;
    [JsonProperty("C")] public float StartLevelReward { get; init; } = 20;
    [JsonProperty("D")] public float IncreaseBaseMultiplier { get; init; } = 0.86f;
}
