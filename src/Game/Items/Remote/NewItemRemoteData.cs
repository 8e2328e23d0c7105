using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Remote;

/// <summary>Served changes of one item; fields that are not set keep their values.</summary>
public sealed class NewItemRemoteData
{
    private static readonly Dictionary<string, string> Names = new()
    {
        ["p"] = Constants.Characteristics.CombatPower,
        ["a"] = Constants.Characteristics.Accuracy,
        ["d"] = Constants.Characteristics.Damage,
        ["h"] = Constants.Characteristics.Health,
        ["s"] = Constants.Characteristics.SkillChance,
        ["q"] = Constants.Characteristics.DamageBase,
        ["r"] = Constants.Characteristics.HealthBase,
    };

    [JsonProperty("a")] public string ItemId { get; set; } = "";
    [JsonProperty("b")] public RarityType? RarityType { get; set; }

    /// <summary>The number of an <see cref="ItemSkill"/>; 0 keeps the skill.</summary>
    [JsonProperty("c")] public string? SkillAssetId { get; set; }

    [JsonProperty("d")] public EquipmentSlotType? EquipmentSlotType { get; set; }

    /// <summary>Replaces all characteristics of the item; by short or full names.</summary>
    [JsonProperty("g")] public Dictionary<string, int>? Characteristics { get; set; }

    [JsonProperty("h")] public int? StarsAmount { get; set; }
    [JsonProperty("i")] public ItemClassType? ItemClass { get; set; }

    /// <summary>All served values of an item.</summary>
    public static NewItemRemoteData Describe(string id, ItemRow row) => new()
    {
        ItemId = id,
        RarityType = row.Rarity,
        SkillAssetId = row.Skill is ItemSkill.None ? null : $"{(int)row.Skill}",
        EquipmentSlotType = row.Slot,
        Characteristics = row.Stats.ToDictionary(static stat => Names.FirstOrDefault(name => name.Value == stat.Key).Key ?? stat.Key, static stat => stat.Value),
        StarsAmount = row.Stars,
        ItemClass = row.Class,
    };

    /// <summary>The characteristics by their full names; the last one counts if a name occurs twice.</summary>
    [JsonIgnore]
    public Dictionary<string, int> NamedCharacteristics
    {
        get
        {
            Dictionary<string, int> named = [];
            foreach (var (name, value) in Characteristics ?? []) named[Names.GetValueOrDefault(name, name)] = value;
            return named;
        }
    }
}
