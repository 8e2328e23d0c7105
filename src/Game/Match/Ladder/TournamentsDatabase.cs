using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>Settings of all arenas: assets/data/tournaments.json with the served changes applied.</summary>
public sealed class TournamentsDatabase
{
    private const int MinJsonLength = 7; // in characters; a shorter text has no entries

    private readonly Dictionary<string, TournamentData> arenas;

    public TournamentsDatabase(RemoteConfigsManager configs)
    {
        arenas = JsonConvert.DeserializeObject<Dictionary<string, TournamentData>>(File.ReadAllText(AssetFolder.PathOf("data/tournaments.json"))) ?? [];
        ApplyDataFromJson(configs.Get<TournamentsDatabaseConfig>().JsonText?.ToString());
        Check(configs.Get<TournamentsConfig>().JsonText);
    }

    public IReadOnlyList<string> Ids => [.. arenas.Keys];

    /// <summary>The settings of an arena; the defaults for an unknown one.</summary>
    public TournamentData GetTournamentById(string arenaId) => arenas.GetValueOrDefault(arenaId) ?? new();

    /// <summary>Exports the arenas in the format of the served settings, as a template for changes.</summary>
    public string ExportToJson() => JsonConvert.SerializeObject(
        arenas.Select(static row => new Entry { Id = row.Key, Data = TournamentDataRemoteData.Describe(row.Value) }),
        new JsonSerializerSettings { Formatting = Formatting.Indented, NullValueHandling = NullValueHandling.Ignore });

    /// <summary>Applies served changes. Invalid JSON is ignored, and arenas that are not listed stay as they are.</summary>
    private void ApplyDataFromJson(string? json)
    {
        if (json is null || json.Length < MinJsonLength) return;
        try
        {
            var served = (JsonConvert.DeserializeObject<List<Entry?>>(json) ?? []).FindAll(static entry => entry is { Id.Length: > 0, Data: not null });
            foreach (var entry in served)
            {
                if (!arenas.ContainsKey(entry!.Id!)) Log.Warning($"Cannot create new TournamentData for ID '{entry.Id}' in play mode");
                arenas[entry.Id!] = entry.Data!.ApplyTo(GetTournamentById(entry.Id!));
            }
            if (served.Count > 0) Log.Info($"Successfully imported {arenas.Count} tournament entries");
            else Log.Warning("No tournament entries found in JSON data");
        }
        catch (JsonException error) { Log.Error($"Failed to apply tournament database: {error.Message}"); }
    }

    private void Check(TournamentsConfig.Body served)
    {
        if (served is { TournamentInfos: null, TournamentDataIds: null, TournamentsOrder: null }) return;
        foreach (var id in served.TournamentDataIds ?? [])
            if (!arenas.ContainsKey(id ?? "")) Log.Warning($"TournamentData with ID '{id}' not found in registry");
        Log.Info("Successfully updated tournament config");
    }

    private sealed record Entry
    {
        [JsonProperty("a")] public string? Id { get; init; }
        [JsonProperty("b")] public TournamentDataRemoteData? Data { get; init; }
    }
}
