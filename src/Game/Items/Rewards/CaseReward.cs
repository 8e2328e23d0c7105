using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>Reward of one chest, opened as soon as it is granted.</summary>
public sealed record CaseReward(
    [property: JsonProperty("_caseId")] string CaseId,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false) : IReward;
