using Farshot.Game.Core.Time;
using Newtonsoft.Json;

namespace Farshot.Game.Features.Tourneys.Saves;

/// <summary>Attempts, difficulty and progress of a tourney's stage. The Ring Cup uses all but the count of wins, the survival only that.</summary>
public class StageProgressData : StageRecord
{
    /// <summary>Null before the first start: all attempts are left.</summary>
    [JsonProperty("_attemptsLeft")] public int? AttemptsLeft { get; set; }

    /// <summary>The opponents' power relative to that of the player's level.</summary>
    [JsonProperty("_difficultyMultiplier")] public float PowerMultiplier { get; set; }

    [JsonProperty("_nextAttemptsDate"), JsonConverter(typeof(DateText))] public long AttemptsReturn { get; set; }

    /// <summary>When tokens and chests are reset.</summary>
    [JsonProperty("_nextProgressResetDate"), JsonConverter(typeof(DateText))] public long ProgressReset { get; set; }

    /// <summary>Stage wins since the tourney was last completed.</summary>
    [JsonProperty("_progress")] public int Progress { get; set; }

    /// <summary>The completed tourneys in saves of earlier versions. Now a preference counts them.</summary>
    [JsonProperty("_matchesCount", DefaultValueHandling = DefaultValueHandling.Ignore)] public int FormerCount { get; init; }

    /// <summary>A token was won, but its arrival has not been shown yet.</summary>
    [JsonProperty("_hasNewToken", DefaultValueHandling = DefaultValueHandling.Ignore)] public bool HasNewToken { get; set; }
}

/// <summary>The refills of attempts that a player gets for videos.</summary>
public sealed class RefreshAttemptsAmountData : StageRecord
{
    /// <summary>Null before the first start: all refills are left.</summary>
    [JsonProperty("_attemptsAmounts")] public int? RefillsLeft { get; set; }

    /// <summary>When all refills return.</summary>
    [JsonProperty("_refreshDate"), JsonConverter(typeof(DateText))] public long RefillsReturn { get; set; }
}
