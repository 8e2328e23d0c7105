using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>Reward of the first item in a list that the player does not own.</summary>
/// <param name="FallbackReward">The reward for a player who owns all of them.</param>
public sealed record NonOwnedReward(
    [property: JsonProperty("_itemIds")] IReadOnlyList<string> ItemIds,
    [property: JsonProperty("_fallbackReward"), JsonConverter(typeof(RewardConverter))] IReward? FallbackReward = null,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false) : IReward;
