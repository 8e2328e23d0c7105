using Newtonsoft.Json;

namespace Farshot.Game.Match.Progress;

/// <summary>How many matches the player has played and won, as it is saved. Those of the ladder carry no name of their own.</summary>
public sealed class GamesPlayedStats
{
    private const int MostGames = 1_000_000; // a save may say anything, and rewards are reckoned with it

    /// <summary>Old saves begin with the name of a class. It says what the file is, and is never read.</summary>
    [JsonProperty("$type")] public string Kind => nameof(GamesPlayedStats);

    public int GamesPlayed { get; set => field = Limit(value); }
    public int GamesWon { get; set => field = Limit(value); }
    public int GamesLost { get; set => field = Limit(value); }
    public int MinutesPlayed { get; set; }
    public int RudiroGamesCount { get; set => field = Limit(value); }
    public int RudiroGamesWon { get; set => field = Limit(value); }
    public int SurvivalGamesCount { get; set => field = Limit(value); }
    public int SurvivalGamesWon { get; set => field = Limit(value); }

    /// <summary>New players begin with 1; saves that are older than this number have none, and count as 0.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)] public int Version { get; set; } = 1;

    private static int Limit(int games) => Math.Clamp(games, 0, MostGames);
}
