using Farshot.Game.Core.Formulas;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>
/// A reward as written in settings. Its amount may be a formula that depends on the player's progress: call <see cref="Unfold"/>
/// once when the reward is offered, and show, save and grant the result.
/// </summary>
/// <param name="ItemId">An item, a currency or a chest.</param>
/// <param name="FixedAmount">The amount without a formula.</param>
/// <param name="Formula">For example "{clc}*2".</param>
public sealed record SimpleReward(
    [property: JsonProperty("_itemId")] string ItemId,
    [property: JsonProperty("_amount")] int FixedAmount = 1,
    [property: JsonProperty("_formula", NullValueHandling = NullValueHandling.Ignore)] string? Formula = null) : IReward
{
    /// <summary>Keeps the default amount where JSON has none.</summary>
    [JsonConstructor] private SimpleReward() : this("") { }

    [JsonIgnore] public bool IsRestorable { get; init; }

    /// <summary>The reward with its present amount.</summary>
    public ItemReward Unfold(FormulaCalculator formulas) => new(ItemId, formulas.GetAmount(Formula, FixedAmount), IsRestorable);
}
