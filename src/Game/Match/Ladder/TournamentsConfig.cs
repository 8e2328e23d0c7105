using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>Served settings of the arenas. The ladder itself is served by <see cref="LevelOrderRemoteConfig"/>.</summary>
public sealed record TournamentsConfig : BaseRemoteConfig
{
    [JsonConverter(typeof(JsonTextConverter), "Failed to apply tournament config")]
    public Body JsonText { get; init; } = new();

    public sealed record Body
    {
        /// <summary>Initial progress in arenas that are new to the player. It is zero in all others, and no match counts as played.</summary>
        [JsonProperty("a")] public IReadOnlyList<TournamentInfoRemoteData?>? TournamentInfos { get; init; }

        /// <summary>The arenas that testers can choose; all if none are served.</summary>
        [JsonProperty("b")] public IReadOnlyList<string?>? TournamentDataIds { get; init; }

        /// <summary>The first one is played while the ladder has no arenas.</summary>
        [JsonProperty("c")] public IReadOnlyList<string?>? TournamentsOrder { get; init; }

        /// <summary>The initial progress in an arena.</summary>
        public TournamentInfoRemoteData GetInitialInfo(string arenaId) =>
            TournamentInfos?.FirstOrDefault(served => served?.Id == arenaId) ?? new() { Id = arenaId };

        /// <summary>Exports the settings in effect, as a template for changes.</summary>
        /// <param name="arenas">All arenas.</param>
        public string ExportToJson(IReadOnlyList<string> arenas) => JsonConvert.SerializeObject(new Body
        {
            TournamentInfos = [.. arenas.Select(GetInitialInfo)],
            TournamentDataIds = TournamentDataIds ?? arenas,
            TournamentsOrder = TournamentsOrder ?? arenas,
        }, Formatting.Indented);
    }

    public sealed record TournamentInfoRemoteData
    {
        [JsonProperty("a")] public string? Id { get; init; }
        [JsonProperty("f")] public int WonLevelsCount { get; init; }
        [JsonProperty("g")] public int PlayedLevelsCount { get; init; }
        [JsonProperty("h")] public int LastSmurfLevel { get; init; }
    }
}
