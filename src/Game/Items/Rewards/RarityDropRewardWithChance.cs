using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>What a chest may hold of one rarity.</summary>
public sealed record RarityDropRewardWithChance
{
    [JsonProperty("_rarityRarityId")] public string RarityId { get; init; } = "";
    [JsonProperty("_itemsIds")] public IReadOnlyList<string> ItemsIds { get; init; } = [];

    // In per cent. They are shown, and no draw reads them.
    [JsonProperty("_chanceForNewItem")] public float ChanceForNewItem { get; init; }
    [JsonProperty("_chanceForSpecificItem")] public float ChanceForSpecificItem { get; init; }

    /// <summary>How often it is chosen, compared with the other rows.</summary>
    [JsonProperty("_chance")] public int Chance { get; init; }

    /// <summary>Numbers of cards, and how often each is chosen.</summary>
    [JsonProperty("_amountChance")] public IReadOnlyDictionary<int, int> AmountChance { get; init; } = new Dictionary<int, int>();

    /// <summary>Items that only a player gets who has them already.</summary>
    public IReadOnlySet<string> ItemsWhichCannotBeNew { get; init; } = new HashSet<string>();
}
