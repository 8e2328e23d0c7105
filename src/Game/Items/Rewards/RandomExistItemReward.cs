using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>Cards of an item that the player owns and can still improve, by chance.</summary>
/// <param name="DefaultReward">What there is for a player who has nothing to improve.</param>
public sealed record RandomExistItemReward(
    [property: JsonProperty("_rarityChances")] IReadOnlyList<RarityRewardWithChance> RarityRewardChances,
    [property: JsonProperty("_defaultReward")] ItemReward? DefaultReward = null,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false) : IReward;
