using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>Reward of several chests of a type, opened one after the other in the main menu.</summary>
/// <param name="Amount">The number of chests without a formula.</param>
/// <param name="Formula">Calculated when the reward is granted, like that of a <see cref="SimpleReward"/>.</param>
public sealed record CasesGroupReward(
    [property: JsonProperty("_caseId")] string CaseId,
    [property: JsonProperty("_amount")] int Amount,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false,
    [property: JsonProperty("_formula", NullValueHandling = NullValueHandling.Ignore)] string? Formula = null) : IReward;
