using Farshot.Game.Core.Formulas;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>
/// A reward as settings write it. Its amount may be a formula, so that it grows with the player: unfold it once, when it is
/// offered, and show, save and give what came out.
/// </summary>
/// <param name="ItemId">An item, a currency or a chest.</param>
/// <param name="FixedAmount">What counts without a formula.</param>
/// <param name="Formula">For example "{clc}*2".</param>
public sealed record SimpleReward(
    [property: JsonProperty("_itemId")] string ItemId,
    [property: JsonProperty("_amount")] int FixedAmount = 1,
    [property: JsonProperty("_formula", NullValueHandling = NullValueHandling.Ignore)] string? Formula = null) : IReward
{
    [JsonIgnore] public bool IsRestorable { get; init; }

    /// <summary>The same reward with the amount that it has now.</summary>
    public ItemReward Unfold(FormulaCalculator formulas) => new(ItemId, formulas.GetAmount(Formula, FixedAmount), IsRestorable);
}
