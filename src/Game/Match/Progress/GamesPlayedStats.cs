using Newtonsoft.Json;

namespace Farshot.Game.Match.Progress;

/// <summary>How many matches the player has played and won, as it is saved. Those of the ladder carry no name of their own.</summary>
public sealed class GamesPlayedStats
{
    /// <summary>Old saves begin with the name of a class. It says what the file is, and is never read.</summary>
    [JsonProperty("$type")] public string Kind => nameof(GamesPlayedStats);

    public int GamesPlayed { get; set; }
    public int GamesWon { get; set; }
    public int GamesLost { get; set; }
    public int MinutesPlayed { get; set; }
    public int RudiroGamesCount { get; set; }
    public int RudiroGamesWon { get; set; }
    public int SurvivalGamesCount { get; set; }
    public int SurvivalGamesWon { get; set; }

    /// <summary>New players begin with 1; saves that are older than this number have none, and count as 0.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)] public int Version { get; set; } = 1;
}
