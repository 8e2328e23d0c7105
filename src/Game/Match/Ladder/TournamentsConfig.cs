using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>Served settings of the arenas: which are played, their order, and the initial progress in them.</summary>
public sealed record TournamentsConfig : BaseRemoteConfig
{
    [JsonConverter(typeof(JsonTextConverter))]
    public Body JsonText { get; init; } = new();

    public sealed record Body
    {
        /// <summary>Initial progress in arenas that are new to the player. It is zero in all others.</summary>
        [JsonProperty("a")] public IReadOnlyList<TournamentInfoRemoteData?>? TournamentInfos { get; init; }

        /// <summary>The only arenas that are played.</summary>
        [JsonProperty("b")] public IReadOnlyList<string?>? TournamentDataIds { get; init; }

        [JsonProperty("c")] public IReadOnlyList<string?>? TournamentsOrder { get; init; }

        /// <summary>The initial progress in an arena.</summary>
        public TournamentInfoRemoteData GetInitialInfo(string arenaId) =>
            TournamentInfos?.FirstOrDefault(served => served?.Id == arenaId) ?? new() { Id = arenaId };

        /// <summary>Exports the settings in effect, as a template for changes.</summary>
        /// <param name="arenas">The arenas that are played, in order.</param>
        public string ExportToJson(IReadOnlyList<string> arenas) => JsonConvert.SerializeObject(
            new Body { TournamentInfos = [.. arenas.Select(GetInitialInfo)], TournamentDataIds = arenas, TournamentsOrder = arenas }, Formatting.Indented);

        /// <summary>Applies the served order and selection. Returns the ladder unchanged if the result would be empty or contain unknown arenas.</summary>
        public IReadOnlyList<ArenaLengthEntry> Arrange(IReadOnlyList<ArenaLengthEntry> ladder)
        {
            if ((TournamentsOrder ?? TournamentDataIds) is null) return ladder;
            var order = TournamentsOrder ?? [.. ladder.Select(static arena => arena.ArenaId)];
            var arenas = order.Where(id => TournamentDataIds?.Contains(id) ?? true).Select(id => ladder.FirstOrDefault(arena => arena.ArenaId == id)).ToList();
            if (arenas.Count > 0 && !arenas.Contains(null)) return [.. arenas.OfType<ArenaLengthEntry>()];
            Log.Error($"Failed to apply tournament config: there is no ladder of {string.Join(", ", order)}");
            return ladder;
        }
    }

    public sealed record TournamentInfoRemoteData
    {
        [JsonProperty("a")] public string? Id { get; init; }
        [JsonProperty("f")] public int WonLevelsCount { get; init; }
        [JsonProperty("g")] public int PlayedLevelsCount { get; init; }
        [JsonProperty("h")] public int LastSmurfLevel { get; init; }
    }
}
