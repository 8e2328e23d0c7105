using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Difficulty;

/// <summary>
/// Lets opponents follow the player's results. Who loses the same match again and again is helped: the opponent learns less from his
/// misses. Who keeps winning meets a steadier hand.
/// </summary>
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

        /// <summary>Percentage points that the opponent's hit chance gains by the player's form, from 0: the last value holds for any better one.</summary>
        [JsonProperty("E")] public IReadOnlyList<int> HitChanceByForm { get; init => field = value ?? []; } = [];

        /// <summary>Per cent by which the player's form changes the opponent's combat power, in the same steps.</summary>
        [JsonProperty("G")] public IReadOnlyList<int> PowerByForm { get; init => field = value ?? []; } = [];

        /// <summary>A win with no more shots than this counts twice for the form: it tells more about the player's aim.</summary>
        [JsonProperty("F")] public int ShotsOfQuickWin { get; init; }
    }
}
