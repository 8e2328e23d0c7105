using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>How each arena is tuned: assets/data/tournaments.json, and what served settings change in it.</summary>
public sealed class TournamentsDatabase
{
    private const int ShortestText = 7;

    private readonly Dictionary<string, TournamentData> arenas;

    public TournamentsDatabase(RemoteConfigsManager configs)
    {
        arenas = JsonConvert.DeserializeObject<Dictionary<string, TournamentData>>(File.ReadAllText(AssetFolder.PathOf("data/tournaments.json"))) ?? [];
        ApplyDataFromJson(configs.Get<TournamentsDatabaseConfig>().JsonText?.ToString());
    }

    /// <summary>An arena that nobody has tuned is like most others.</summary>
    public TournamentData GetTournamentById(string arenaId) => arenas.GetValueOrDefault(arenaId) ?? new();

    /// <summary>The arenas as they could be served; whoever wants to retune them begins with it.</summary>
    public string ExportToJson() => JsonConvert.SerializeObject(
        arenas.Select(static row => new Entry { Id = row.Key, Data = TournamentDataRemoteData.Describe(row.Value) }),
        new JsonSerializerSettings { Formatting = Formatting.Indented, NullValueHandling = NullValueHandling.Ignore });

    /// <summary>A text that makes no sense changes nothing, and an arena that it does not name stays as it is.</summary>
    private void ApplyDataFromJson(string? json)
    {
        if (json is null || json.Length < ShortestText) return;
        try
        {
            var served = (JsonConvert.DeserializeObject<List<Entry?>>(json) ?? []).FindAll(static entry => entry is { Id.Length: > 0, Data: not null });
            foreach (var entry in served) arenas[entry!.Id!] = entry.Data!.ApplyTo(GetTournamentById(entry.Id!));
            if (served.Count > 0) Log.Info($"Successfully imported {served.Count} tournament entries");
            else Log.Warning("No tournament entries found in JSON data");
        }
        catch (JsonException error) { Log.Error("Failed to apply tournament database", error); }
    }

    private sealed record Entry
    {
        [JsonProperty("a")] public string? Id { get; init; }
        [JsonProperty("b")] public TournamentDataRemoteData? Data { get; init; }
    }
}
