using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards;

/// <summary>Composite reward: several rewards that are granted together.</summary>
public sealed record ComplexReward(
    [property: JsonProperty("_rewards", ItemConverterType = typeof(RewardConverter))] IReadOnlyList<IReward> Rewards,
    [property: JsonProperty("_isRestorable", DefaultValueHandling = DefaultValueHandling.Ignore)] bool IsRestorable = false) : IReward;
