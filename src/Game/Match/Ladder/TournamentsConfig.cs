using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>With which progress players begin in arenas where they have not been yet. Without it they begin with none.</summary>
public sealed class TournamentsConfig : BaseRemoteConfig
{
    [JsonConverter(typeof(JsonTextConverter))]
    public Body JsonText { get; set; } = new();

    public sealed class Body
    {
        [JsonProperty("a")] public IReadOnlyList<TournamentInfoRemoteData?>? TournamentInfos { get; set; }
    }

    public sealed record TournamentInfoRemoteData
    {
        [JsonProperty("a")] public string? Id { get; init; }
        [JsonProperty("f")] public int WonLevelsCount { get; init; }
        [JsonProperty("g")] public int PlayedLevelsCount { get; init; }
        [JsonProperty("h")] public int LastSmurfLevel { get; init; }
    }
}
