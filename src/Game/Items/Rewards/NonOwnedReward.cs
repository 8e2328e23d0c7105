using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>The first item of a list that the player has not got yet.</summary>
/// <param name="FallbackReward">What there is for a player who has them all.</param>
public sealed record NonOwnedReward(
    [property: JsonProperty("_itemIds")] IReadOnlyList<string> ItemIds,
    [property: JsonProperty("_fallbackReward"), JsonConverter(typeof(RewardConverter))] IReward? FallbackReward = null,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false) : IReward;
