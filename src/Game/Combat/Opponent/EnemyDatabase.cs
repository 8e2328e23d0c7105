using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items;
using Newtonsoft.Json;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Database of the named opponents by id: assets/data/enemies.json, with served changes.</summary>
public sealed class EnemyDatabase
{
    private const int MinJsonLength = 7; // in characters; a shorter text has no entries

    private readonly Dictionary<string, string[]> sets =
        JsonConvert.DeserializeObject<Dictionary<string, string[]>>(File.ReadAllText(AssetFolder.PathOf("data/enemy_sets.json"))) ?? [];

    private readonly ItemsManager items;
    private Dictionary<string, EnemyData> enemies;

    public EnemyDatabase(RemoteConfigsManager configs, ItemsManager items)
    {
        this.items = items;
        var rows = JsonConvert.DeserializeObject<Dictionary<string, EnemyData>>(File.ReadAllText(AssetFolder.PathOf("data/enemies.json"))) ?? [];
        enemies = rows.ToDictionary(static row => row.Key, row => WithKnownItems(row.Value));
        ApplyDataFromJson(configs.Get<EnemyDatabaseConfig>().JsonText?.ToString());
    }

    public IReadOnlyDictionary<string, EnemyData> Enemies => enemies;

    /// <summary>Opponents with a face of their own; the others are only sets of equipment.</summary>
    public IReadOnlyList<EnemyData> WithFace => [.. enemies.Values.Where(static enemy => enemy.Body.Length > 0)];

    /// <summary>The opponents of a set in assets/data/enemy_sets.json. An unknown id selects the first set.</summary>
    public IReadOnlyList<EnemyData> GetSet(string id)
    {
        var ids = sets.GetValueOrDefault(id) ?? sets.Values.First();
        EnemyData[] members = [.. ids.Select(GetEnemyById).OfType<EnemyData>()];
        return members.Length > 0 ? members : WithFace; // a served list may have removed all of them
    }

    public EnemyData? GetEnemyById(string? id) => id is null ? null : enemies.GetValueOrDefault(id);

    /// <summary>Applies a served list, which selects the available opponents and may change them. An invalid list has no effect.</summary>
    public void ApplyDataFromJson(string? json)
    {
        if (json is null || json.Length < MinJsonLength) return;
        Dictionary<string, EnemyData> served = [];
        var count = 0;
        try
        {
            foreach (var entry in JsonConvert.DeserializeObject<List<Entry?>>(json) ?? [])
            {
                if (string.IsNullOrEmpty(entry?.Id)) continue;
                count++;
                if (GetEnemyById(entry.Id) is { } enemy) served[entry.Id] = entry.Data is null ? enemy : WithKnownItems(enemy.With(entry.Data));
                else Log.Warning($"Cannot create new EnemyData for ID '{entry.Id}' in play mode");
            }
        }
        catch (JsonException error)
        {
            Log.Error($"Failed to apply enemy database: {error.Message}");
            return;
        }
        if (served.Count == 0)
        {
            Log.Warning("No enemy entries found in JSON data");
            return;
        }
        enemies = served;
        Log.Info($"Successfully imported {count} enemy entries");
    }

    /// <summary>Exports the list in its served format, as a template for changes.</summary>
    public string ExportToJson() => JsonConvert.SerializeObject(
        enemies.Select(static row => new Entry { Id = row.Key, Data = EnemyDataRemoteData.Describe(row.Value) }),
        new JsonSerializerSettings { Formatting = Formatting.Indented, NullValueHandling = NullValueHandling.Ignore });

    /// <summary>Drops items that are missing from the catalogue.</summary>
    private EnemyData WithKnownItems(EnemyData enemy) => enemy with
    {
        Variants = enemy.Variants.ToDictionary(static slot => slot.Key,
            IReadOnlyList<EquipmentVariant> (slot) => [.. slot.Value.Where(variant => items.GetItem(variant.ItemId) is not null)]),
    };

    private sealed record Entry
    {
        [JsonProperty("a")] public string? Id { get; init; }
        [JsonProperty("b")] public EnemyDataRemoteData? Data { get; init; }
    }
}
