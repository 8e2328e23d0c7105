using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards.Tables;

/// <summary>A part of a reward table as written in settings: a number of draws from a list.</summary>
public sealed record CurrenciesReward
{
    /// <summary>Number of draws: one of the values is selected at random, with the value as its weight. The keys have no meaning.</summary>
    [JsonProperty("A")] public IReadOnlyList<SerializableKeyValuePair<float, int>> UniqueQuantityWeights { get; init; } = [];

    /// <summary>The possible results, each with its weight and the formula of its amount.</summary>
    [JsonProperty("B")] public IReadOnlyList<SerializableKeyValuePair<InventoryType, SerializableKeyValuePair<float, string>>> TypeWeights { get; init; } = [];

    /// <summary>Whether no entry is drawn twice. Kinds of equipment are exempt, since each draw gives another item.</summary>
    [JsonProperty("C")] public bool ShouldBeUnique { get; init; }
}
