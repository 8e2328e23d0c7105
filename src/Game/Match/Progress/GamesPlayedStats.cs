using Newtonsoft.Json;

namespace Farshot.Game.Match.Progress;

/// <summary>Save data of the match statistics. Names without a mode refer to the ladder.</summary>
public sealed class GamesPlayedStats
{
    private const int MostGames = 1_000_000; // limits corrupt saves, since rewards are calculated from these numbers

    /// <summary>Type name at the start of the file, as in old saves; never read.</summary>
    [JsonProperty("$type")] public string Kind => nameof(GamesPlayedStats);

    public int GamesPlayed { get; set => field = Limit(value); }
    public int GamesWon { get; set => field = Limit(value); }
    public int GamesLost { get; set => field = Limit(value); }
    public int MinutesPlayed { get; set; }
    public int RudiroGamesCount { get; set => field = Limit(value); }
    public int RudiroGamesWon { get; set => field = Limit(value); }
    public int SurvivalGamesCount { get; set => field = Limit(value); }
    public int SurvivalGamesWon { get; set => field = Limit(value); }

    /// <summary>1 for new players; missing in older saves, where it counts as 0.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Populate)] public int Version { get; set; } = 1;

    private static int Limit(int games) => Math.Clamp(games, 0, MostGames);
}
