using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Chests;

/// <summary>Row of a chest's drop table: a rarity, its weight, its items and the possible numbers of cards.</summary>
public sealed record RarityDropRewardWithChance
{
    [JsonProperty("_rarityRarityId")] public string RarityId { get; init; } = nameof(RarityType.Uncommon);

    /// <summary>Without any, all active equipment of the rarity.</summary>
    [JsonProperty("_itemsIds")] public IReadOnlyList<string> ItemsIds { get; init; } = [];

    /// <summary>Weight of this row in the random selection.</summary>
    [JsonProperty("_chance")] public int Chance { get; init; }

    /// <summary>Possible numbers of cards with their weights.</summary>
    [JsonProperty("_amountChance")] public IReadOnlyDictionary<int, int> AmountChance { get; init; } = new Dictionary<int, int>();

    /// <summary>Items that are only given to players who own them already.</summary>
    public IReadOnlySet<string> ItemsWhichCannotBeNew { get; init; } = new HashSet<string>();
}
