using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Helps a player who loses the same match again and again: the opponent learns less from his misses.</summary>
public sealed class LevelDifficultyConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";
    public override string BuiltInJsonText => """{"IsEnabled":false}""";

    [JsonProperty("R")] public IReadOnlyList<LevelRangeEntry> Ranges { get; set => field = [.. (value ?? []).OfType<LevelRangeEntry>()]; } = [];

    /// <summary>What holds while the player has won so many matches. Before the first range the first one holds, elsewhere the last.</summary>
    public LevelRangeEntry? ResolveRange(int level) =>
        Ranges.FirstOrDefault(range => range.MinLevel <= level && level <= range.MaxLevel)
        ?? (level < Ranges.FirstOrDefault()?.MinLevel ? Ranges[0] : Ranges.LastOrDefault());

    public sealed record LevelRangeEntry
    {
        [JsonProperty("A")] public int MinLevel { get; init; }
        [JsonProperty("B")] public int MaxLevel { get; init; }

        /// <summary>The first defeat that helps. Each one after it helps once more.</summary>
        [JsonProperty("C")] public int FailCountThreshold { get; init; }

        /// <summary>By which share of his hit chance it grows with each miss: first, and after each help.</summary>
        [JsonProperty("D")] public IReadOnlyList<float> MissHitChanceMultiplierSequence { get; init => field = value ?? []; } = [];
    }
}
