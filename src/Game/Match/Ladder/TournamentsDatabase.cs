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
    private IReadOnlyList<string> registry; // the arenas that served settings can select

    public TournamentsDatabase(RemoteConfigsManager configs)
    {
        arenas = JsonConvert.DeserializeObject<Dictionary<string, TournamentData>>(File.ReadAllText(AssetFolder.PathOf("data/tournaments.json"))) ?? [];
        registry = Ids;
        ApplyDataFromJson(configs.Get<TournamentsDatabaseConfig>().JsonText?.ToString());
        Check(configs.Get<TournamentsConfig>().JsonText);
    }

    public IReadOnlyList<string> Ids => [.. arenas.Keys];

    /// <summary>The arenas of a served selection; all without one.</summary>
    public IReadOnlyList<string> Select(IReadOnlyList<string?>? served) => served is null ? Ids : [.. served.OfType<string>().Where(IsRegistered)];

    /// <summary>The settings of an arena; the defaults for an unknown one.</summary>
    public TournamentData GetTournamentById(string arenaId) => arenas.GetValueOrDefault(arenaId) ?? new();

    /// <summary>Exports the arenas in the format of the served settings, as a template for changes.</summary>
    public string ExportToJson() => JsonConvert.SerializeObject(
        registry.Where(IsRegistered).Select(id => new Entry { Id = id, Data = TournamentDataRemoteData.Describe(arenas[id]) }),
        new JsonSerializerSettings { Formatting = Formatting.Indented, NullValueHandling = NullValueHandling.Ignore });

    /// <summary>Applies served changes. The list also replaces the registry; arenas that it leaves out are still played.</summary>
    private void ApplyDataFromJson(string? json)
    {
        if (json is null || json.Length < MinJsonLength) return;
        try
        {
            if (JsonConvert.DeserializeObject<List<Entry?>>(json)?.FindAll(static entry => entry is { Id.Length: > 0 }) is not { } served)
            {
                Log.Warning("No tournament entries found in JSON data");
                return;
            }
            foreach (var entry in served)
            {
                if (!arenas.TryGetValue(entry!.Id!, out var arena)) Log.Warning($"Cannot create new TournamentData for ID '{entry.Id}' in play mode");
                else if (entry.Data is { } data) arenas[entry.Id!] = data.ApplyTo(arena);
            }
            registry = [.. served.Select(static entry => entry!.Id!)];
            Log.Info($"Successfully imported {registry.Count} tournament entries");
        }
        catch (JsonException error) { Log.Error($"Failed to apply tournament database: {error.Message}"); }
    }

    private bool IsRegistered(string id) => registry.Contains(id) && arenas.ContainsKey(id);

    private void Check(TournamentsConfig.Body served)
    {
        if (served is { TournamentInfos: null, TournamentDataIds: null, TournamentsOrder: null }) return;
        foreach (var id in served.TournamentDataIds ?? [])
            if (!IsRegistered(id ?? "")) Log.Warning($"TournamentData with ID '{id}' not found in registry");
        Log.Info("Successfully updated tournament config");
    }

    private sealed record Entry
    {
        [JsonProperty("a")] public string? Id { get; init; }
        [JsonProperty("b")] public TournamentDataRemoteData? Data { get; init; }
    }
}
