using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>Save data of the player's progress in one arena.</summary>
public sealed class TournamentInfo
{
    /// <summary>Type name of the entry; written but never read.</summary>
    [JsonProperty("$type")] public string Kind => nameof(TournamentInfo);

    [JsonProperty("_id")] public string Id { get; init; } = "";
    [JsonProperty("_wonLevelsCount")] public int WonLevelsCount { get; set; }
    [JsonProperty("_playedLevelsCount")] public int PlayedLevelsCount { get; set; }

    /// <summary>The number of matches played here when the last much stronger opponent appeared; 0 when there was none.</summary>
    [JsonProperty("_lastSmurfLevel")] public int LastSmurfLevel { get; set; }

    public void IncreasePlayedLevelsCount(bool isWin)
    {
        PlayedLevelsCount++;
        if (isWin) WonLevelsCount++;
    }
}
