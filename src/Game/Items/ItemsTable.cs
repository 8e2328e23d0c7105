using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Storage;
using Farshot.Game.Core;
using Farshot.Game.Items.Remote;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Items;

/// <summary>The table of all items as authored, by id: assets/data/items.json with the changes of served settings.</summary>
public sealed class ItemsTable
{
    private const int ShortestTable = 7; // characters

    public Dictionary<string, ItemRow> Currencies { get; init; } = [];
    public Dictionary<string, ItemRow> Tokens { get; init; } = [];
    public Dictionary<string, ItemRow> Equipment { get; init; } = [];

    public static ItemsTable Load() => Read(File.ReadAllText(AssetFolder.PathOf("data/items.json")));

    public static ItemsTable Read(string json) =>
        JsonConvert.DeserializeObject<ItemsTable>(json, new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error }) ?? new();

    public void UseAlternatives()
    {
        foreach (var (id, row) in Equipment)
            if (row.Alternative is { } alternative) Equipment[id] = alternative;
    }

    /// <summary>Applies served changes to the rows. Invalid values are logged and ignored.</summary>
    /// <param name="json">A list of <see cref="NewItemRemoteData"/>.</param>
    public void ApplyDataFromJson(string? json)
    {
        if (json is null || json.Length < ShortestTable) return;
        try
        {
            if (JToken.Parse(json).WithoutNulls().ToObject<List<NewItemRemoteData?>>() is not { Count: > 0 } changes)
            {
                Log.Warning("No updates found in JSON data");
                return;
            }
            var rows = Currencies.Concat(Equipment).Concat(Tokens).ToLookup(static row => Spelling(row.Key), static row => row.Value);
            var updated = changes.Count(change => change is not null && Apply(change, rows[Spelling(change.ItemId)].FirstOrDefault()));
            Log.Info($"Successfully updated {updated}/{changes.Count} items");
        }
        catch (Exception error) when (error is JsonException or ArgumentException or FormatException or OverflowException)
        {
            Log.Error($"Failed to apply equipment data: {error.Message}", error);
        }
    }

    /// <summary>The equipment as the JsonText of <see cref="NewItemsConfig"/>.</summary>
    public string ExportToJson() => JsonConvert.SerializeObject(
        Equipment.Select(static row => NewItemRemoteData.Describe(row.Key, row.Value)),
        new JsonSerializerSettings { Formatting = Formatting.Indented, NullValueHandling = NullValueHandling.Ignore });

    private static bool Apply(NewItemRemoteData change, ItemRow? row)
    {
        if (row is null)
        {
            Log.Warning($"Item with ID '{change.ItemId}' not found");
            return false;
        }
        row.Rarity = Known(change.RarityType, row.Rarity);
        if (row.Slot is EquipmentSlotType.Unset)
        {
            Log.Warning($"Item '{change.ItemId}' is not EquipmentItemData");
            return false;
        }
        var slot = Known(change.EquipmentSlotType, row.Slot);
        if (slot == row.Slot || IsWeapon(slot) && IsWeapon(row.Slot)) row.Slot = slot;
        else Log.Warning($"'{change.ItemId}' cannot be worn as {slot}");
        row.Stars = change.StarsAmount ?? row.Stars;
        row.Class = change.ItemClass ?? row.Class;
        if (change.SkillAssetId is { Length: > 0 } and not "0")
        {
            if (Enum.TryParse(change.SkillAssetId, out ItemSkill skill) && Enum.IsDefined(skill)) row.Skill = skill;
            else Log.Warning($"SkillData with ID '{change.SkillAssetId}' not found in registry");
        }
        if (change.Characteristics is { Count: > 0 }) row.Stats = change.NamedCharacteristics;
        return true;

        // A number that is 0 or unknown keeps the old value.
        T Known<T>(T? value, T old) where T : struct, Enum
        {
            if (value is not { } wanted || wanted.Equals(default(T))) return old;
            if (Enum.IsDefined(wanted)) return wanted;
            Log.Warning($"'{change.ItemId}' cannot have the {typeof(T).Name} {wanted}");
            return old;
        }
    }

    private static bool IsWeapon(EquipmentSlotType slot) => slot is EquipmentSlotType.Axe or EquipmentSlotType.Bow or EquipmentSlotType.Spear;

    /// <summary>Normalized id: settings may use other spaces, signs and apostrophes than the table.</summary>
    private static string Spelling(string id) => string.Concat(id.Where(char.IsLetterOrDigit));
}
