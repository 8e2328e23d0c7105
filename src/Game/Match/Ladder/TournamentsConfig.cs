using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>Which arenas there are and how they follow each other, and with which progress players begin in them.</summary>
public sealed class TournamentsConfig : BaseRemoteConfig
{
    [JsonConverter(typeof(JsonTextConverter))]
    public Body JsonText { get; set; } = new();

    public sealed class Body
    {
        /// <summary>For arenas where a player has not been yet. In others he begins with nothing.</summary>
        [JsonProperty("a")] public IReadOnlyList<TournamentInfoRemoteData?>? TournamentInfos { get; set; }

        /// <summary>The only arenas that are played.</summary>
        [JsonProperty("b")] public IReadOnlyList<string?>? TournamentDataIds { get; set; }

        [JsonProperty("c")] public IReadOnlyList<string?>? TournamentsOrder { get; set; }

        /// <summary>Takes over the served order and list. When they leave nothing to play, or name what the ladder does not have, it stays as it is.</summary>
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
