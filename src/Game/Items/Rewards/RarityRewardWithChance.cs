using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>Row of a <see cref="RandomExistItemReward"/>: a rarity, its weight, and the possible numbers of cards.</summary>
public sealed record RarityRewardWithChance
{
    [JsonProperty("_rarityId")] public string RarityId { get; init; } = "";

    /// <summary>Weight of this row in the random selection.</summary>
    [JsonProperty("_chance")] public int Chance { get; init; }

    /// <summary>Possible numbers of cards with their weights.</summary>
    [JsonProperty("_amountChance")] public IReadOnlyDictionary<int, int> AmountChance { get; init; } = new Dictionary<int, int>();
}
