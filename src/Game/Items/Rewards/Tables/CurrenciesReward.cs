using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Rewards.Tables;

/// <summary>A part of what a chest or an offer holds, as settings write it: so many draws from a list.</summary>
public sealed record CurrenciesReward
{
    /// <summary>How often is drawn: one of the values by chance, the more often the larger it is. The keys mean nothing.</summary>
    [JsonProperty("A")] public IReadOnlyList<SerializableKeyValuePair<float, int>> UniqueQuantityWeights { get; init; } = [];

    /// <summary>What can be drawn, each with its weight and the formula of its amount.</summary>
    [JsonProperty("B")] public IReadOnlyList<SerializableKeyValuePair<InventoryType, SerializableKeyValuePair<float, string>>> TypeWeights { get; init; } = [];

    /// <summary>Nothing is drawn twice. Kinds of equipment are: each time they give another item.</summary>
    [JsonProperty("C")] public bool ShouldBeUnique { get; init; }
}
