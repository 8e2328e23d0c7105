using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Difficulty;

/// <summary>
/// Served settings that help after repeated defeats in the same match: the opponent's hit chance then grows less with each miss.
/// </summary>
public sealed record LevelDifficultyConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";
    public override string BuiltInJsonText => """{"IsEnabled":false}""";

    [JsonProperty("R")] public IReadOnlyList<LevelRangeEntry> Ranges { get; init => field = [.. (value ?? []).OfType<LevelRangeEntry>()]; } = [];

    /// <summary>The settings for a number of won matches. Before the first range the first one applies, elsewhere the last one.</summary>
    public LevelRangeEntry? ResolveRange(int level) =>
        Ranges.FirstOrDefault(range => range.MinLevel <= level && level <= range.MaxLevel)
        ?? (level < Ranges.FirstOrDefault()?.MinLevel ? Ranges[0] : Ranges.LastOrDefault());

    public sealed record LevelRangeEntry
    {
        [JsonProperty("A")] public int MinLevel { get; init; }
        [JsonProperty("B")] public int MaxLevel { get; init; }

        /// <summary>The first defeat that lowers the difficulty. Each further one lowers it again.</summary>
        [JsonProperty("C")] public int FailCountThreshold { get; init; }

        /// <summary>Growth of the opponent's hit chance with each miss, as a share of it: first, and after each defeat that lowers it.</summary>
        [JsonProperty("D")] public IReadOnlyList<float> MissHitChanceMultiplierSequence { get; init => field = value ?? []; } = [];
    }
}
