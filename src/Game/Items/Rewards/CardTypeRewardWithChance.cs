using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>A kind of equipment of which a card may be given.</summary>
public sealed record CardTypeRewardWithChance
{
    /// <summary>How often it is chosen, compared with the other rows.</summary>
    [JsonProperty("_chance")] public int Chance { get; init; }

    [JsonProperty("_itemType")] public EquipmentSlotType ItemType { get; init; }
    [JsonProperty("_rarityChance")] public IReadOnlyList<RarityRewardWithChance> RarityChance { get; init; } = [];
}
