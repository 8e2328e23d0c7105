using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>How far the player has come in one arena, as it is saved.</summary>
public sealed class TournamentInfo
{
    /// <summary>Says what the entry is, and is never read.</summary>
    [JsonProperty("$type")] public string Kind => nameof(TournamentInfo);

    [JsonProperty("_id")] public string Id { get; init; } = "";
    [JsonProperty("_wonLevelsCount")] public int WonLevelsCount { get; set; }
    [JsonProperty("_playedLevelsCount")] public int PlayedLevelsCount { get; set; }

    /// <summary>How many matches had been played here when the last much stronger opponent came; 0 when there was none.</summary>
    [JsonProperty("_lastSmurfLevel")] public int LastSmurfLevel { get; set; }

    public void IncreasePlayedLevelsCount(bool isWin)
    {
        PlayedLevelsCount++;
        if (isWin) WonLevelsCount++;
    }
}
