using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>Reward of an amount of an item, a currency or a chest.</summary>
public sealed record ItemReward(
    [property: JsonProperty("_itemId")] string ItemId,
    [property: JsonProperty("_amount")] int Amount,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false) : IReward
{
    /// <summary>Fallback for a table without a valid reward.</summary>
    public static readonly ItemReward StubReward = new(Constants.Currencies.Money, 1000);
}
