using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>A rarity of which cards may be given.</summary>
public sealed record RarityRewardWithChance
{
    [JsonProperty("_rarityId")] public string RarityId { get; init; } = "";

    /// <summary>How often it is chosen, compared with the other rows.</summary>
    [JsonProperty("_chance")] public int Chance { get; init; }

    /// <summary>Numbers of cards, and how often each is chosen.</summary>
    [JsonProperty("_amountChance")] public IReadOnlyDictionary<int, int> AmountChance { get; init; } = new Dictionary<int, int>();
}
