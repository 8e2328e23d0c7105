using System.Globalization;
using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Arenas;
using Newtonsoft.Json;

namespace Farshot.Game.App.Levels;

/// <summary>Database of the ladder's levels, in order: assets/data/levels.json, with served changes.</summary>
public sealed class LevelDatabase
{
    private const int MinJsonLength = 7; // in characters; a shorter text has no entries

    private List<LevelData> levels;

    /// <summary>Reads and validates the table; the error names all invalid rows.</summary>
    public LevelDatabase(ArenaLoader arenas)
    {
        var rows = JsonConvert.DeserializeObject<Dictionary<string, Row>>(File.ReadAllText(AssetFolder.PathOf("data/levels.json"))) ?? [];
        var wrong = rows.Where(static row => !ArenaLoader.Names.Contains(row.Value.Arena))
            .Select(static row => $"{row.Key}: there is no arena {row.Value.Arena}.").ToList();
        if (wrong.Count > 0) throw new InvalidDataException($"Invalid levels. {string.Join(" ", wrong)}");
        Dictionary<string, int> numbers = [];
        levels = [.. rows.Select(row => Make(row.Key, row.Value, numbers[row.Value.Arena] = numbers.GetValueOrDefault(row.Value.Arena) + 1))];

        LevelData Make(string id, Row row, int number)
        {
            ArenaSetup setup = new()
            {
                PlayerSpot = row.PlayerSpot,
                EnemySpot = row.EnemySpot,
                EnemyTerrain = row.EnemyTerrain is [var x, var y, var z] ? new(x, y, z) : Vector3.Zero,
                Crates = row.Crates,
                Flies = row.Flies,
            };
            return new(id, new(LevelScene.Of(arenas, row.Arena, number, setup, id), new(SceneNames.Match, LoadMode.Additive)))
            {
                EnemyDataId = row.Enemy,
                HitChance = row.HitChance,
            };
        }
    }

    public IReadOnlyList<LevelData> Levels => levels;

    public LevelData? GetLevelById(string id) => levels.Find(level => level.Id == id);
    public LevelData? GetFirstValidLevel() => levels.FirstOrDefault();

    /// <summary>
    /// Applies a served list, which selects the levels and their order and may change their opponents. A list without any existing
    /// level has no effect.
    /// </summary>
    public void ApplyDataFromJson(string? json, Func<string, bool> isEnemy)
    {
        if (json is null || json.Length < MinJsonLength) return;
        List<(LevelData Level, LevelDataRemoteData? Data)> served = [];
        try
        {
            foreach (var entry in JsonConvert.DeserializeObject<List<LevelEntryRemoteData>>(json) ?? [])
            {
                if (string.IsNullOrEmpty(entry?.Id)) continue;
                if (GetLevelById(entry.Id) is { } level) served.Add((level, entry.Data));
                else Log.Warning($"Cannot create new LevelData for ID '{entry.Id}' in play mode");
            }
        }
        catch (JsonException error)
        {
            Log.Error("Failed to apply level database", error);
            return;
        }
        if (served.Count == 0)
        {
            Log.Warning("No level entries found in JSON data");
            return;
        }
        foreach (var (level, data) in served)
            if (data is not null) level.ApplyFromRemoteData(data, isEnemy);
        levels = [.. served.Select(static entry => entry.Level).Distinct()];
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"Successfully imported {levels.Count} level entries"));
    }

    /// <summary>Exports the list in its served format, as a template for changes.</summary>
    public string ExportToJson() => JsonConvert.SerializeObject(
        levels.Select(static level => new LevelEntryRemoteData { Id = level.Id, Data = level.ExportToRemoteData() }),
        Formatting.Indented,
        new JsonSerializerSettings { NullValueHandling = NullValueHandling.Ignore });

    private sealed record Row
    {
        public required string Arena { get; init; }
        public int PlayerSpot { get; init; }
        public int EnemySpot { get; init; }

        /// <summary>Offset of the opponent's island: sideways, up, away.</summary>
        public float[]? EnemyTerrain { get; init; }
        public IReadOnlyList<int>? Crates { get; init; }
        public ArenaSetup.Visitor? Flies { get; init; }
        public string? Enemy { get; init; }
        public int HitChance { get; init; } = 20;
    }

    private sealed record LevelEntryRemoteData
    {
        [JsonProperty("a")] public string? Id { get; init; }
        [JsonProperty("b")] public LevelDataRemoteData? Data { get; init; }
    }
}
