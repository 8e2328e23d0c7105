using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Remote;

/// <summary>What served settings change in one item; what is not named stays.</summary>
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

    /// <summary>The number of an <see cref="ItemSkill"/>; 0 leaves the skill as it is.</summary>
    [JsonProperty("c")] public string SkillAssetId { get; set; } = "";

    [JsonProperty("d")] public EquipmentSlotType? EquipmentSlotType { get; set; }

    /// <summary>Takes the place of all that the item had; by short or full names.</summary>
    [JsonProperty("g")] public Dictionary<string, int>? Characteristics { get; set; }

    [JsonProperty("h")] public int? StarsAmount { get; set; }
    [JsonProperty("i")] public ItemClassType? ItemClass { get; set; }

    /// <summary>The characteristics by their full names; of one that is named twice the last counts.</summary>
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
