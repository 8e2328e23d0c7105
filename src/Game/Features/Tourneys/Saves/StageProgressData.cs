using Farshot.Game.Core.Time;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Tourneys.Saves;

/// <summary>The saved record of the Ring Cup's stage. Times are Unix timestamps in seconds, saved as dates; 0 stands for none.</summary>
public sealed class StageProgressData
{
    public const string RudiroStageId = "Rudiro Stage 1";

    [JsonProperty("_stageId")] public string StageId { get; init; } = RudiroStageId;

    /// <summary>Null before the first tourney: all attempts are left.</summary>
    [JsonProperty("_attemptsLeft")] public int? AttemptsLeft { get; set; }
    [JsonProperty("_nextAttemptsDate"), JsonConverter(typeof(DateText))] public long AttemptsReturn { get; set; }

    [JsonProperty("_attemptsAmounts")] public int? RefillsLeft { get; set; }
    [JsonProperty("_refreshDate"), JsonConverter(typeof(DateText))] public long RefillsReturn { get; set; }

    /// <summary>The completed tourneys in saves of earlier versions. Now a preference counts them.</summary>
    [JsonProperty("_matchesCount", DefaultValueHandling = DefaultValueHandling.Ignore)] public int FormerCount { get; init; }

    /// <summary>The opponents' strength relative to the player.</summary>
    [JsonProperty("_difficultyMultiplier")] public float PowerMultiplier { get; set; }

    /// <summary>When tokens and chests are reset.</summary>
    [JsonProperty("_nextProgressResetDate"), JsonConverter(typeof(DateText))] public long ProgressReset { get; set; }

    /// <summary>A token was won, but its arrival has not been shown yet.</summary>
    [JsonProperty("_hasNewToken")] public bool HasNewToken { get; set; }
}
