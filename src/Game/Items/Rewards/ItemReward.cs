using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>So many of one item, of a currency, or of a chest.</summary>
public sealed record ItemReward(
    [property: JsonProperty("_itemId")] string ItemId,
    [property: JsonProperty("_amount")] int Amount,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false) : IReward
{
    /// <summary>What is paid where a table should name a reward and does not.</summary>
    public static readonly ItemReward StubReward = new(Constants.Currencies.Money, 1000);
}
