using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>Reward of cards for a random item that the player owns and can still improve.</summary>
/// <param name="DefaultReward">The reward for a player without such an item.</param>
public sealed record RandomExistItemReward(
    [property: JsonProperty("_rarityChances")] IReadOnlyList<RarityRewardWithChance> RarityRewardChances,
    [property: JsonProperty("_defaultReward")] ItemReward? DefaultReward = null,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false) : IReward;
