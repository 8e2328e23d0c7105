/*
 * Carries changes to an opponent between the served JSON and EnemyData. On import, EnemyData.With
 * reads the nullable values and Items, and keeps its own value wherever it finds null. On export,
 * Describe fills the same form from an EnemyData.
 */
using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Served changes of an opponent; missing values stay unchanged.</summary>
internal sealed record EnemyDataRemoteData
{
    [JsonProperty("a")] public bool? IsOverrideHitChance { get; init; }
    /// <summary>
    /// Not limited here: EnemyData clamps it, so a served 150 becomes 100.
    /// </summary>
    [JsonProperty("b")] public int? HitChance { get; init; }
    [JsonProperty("c")] public float? MissHitChanceMultiplier { get; init; }
    /// <summary>
    /// Json.NET handles these private lists because of their attributes; other code reads them
    /// through Items.
    /// </summary>
    [JsonProperty("d")] private IReadOnlyList<Item?>? Bows { get; init; }
    [JsonProperty("e")] private IReadOnlyList<Item?>? Axes { get; init; }
    [JsonProperty("f")] private IReadOnlyList<Item?>? Spears { get; init; }
    [JsonProperty("g")] private IReadOnlyList<Item?>? Glasses { get; init; }
    [JsonProperty("h")] private IReadOnlyList<Item?>? Uniforms { get; init; }

    /// <summary>
    /// A list that was not served stays null and is skipped by With, whereas an empty one replaces
    /// the slot's variants with none.
    /// </summary>
    [JsonIgnore]
    public IReadOnlyDictionary<EquipmentSlotType, IReadOnlyList<Item?>?> Items => new Dictionary<EquipmentSlotType, IReadOnlyList<Item?>?>
    {
        [EquipmentSlotType.Bow] = Bows,
        [EquipmentSlotType.Axe] = Axes,
        [EquipmentSlotType.Spear] = Spears,
        [EquipmentSlotType.Glasses] = Glasses,
        [EquipmentSlotType.Uniform] = Uniforms,
    };

    /// <summary>The served form of an opponent, with all present values.</summary>
    public static EnemyDataRemoteData Describe(EnemyData enemy)
    {
        return new()
        {
            IsOverrideHitChance = enemy.IsOverrideHitChance,
            HitChance = enemy.HitChance,
            MissHitChanceMultiplier = enemy.MissHitChanceMultiplier,
            Bows = In(EquipmentSlotType.Bow),
            Axes = In(EquipmentSlotType.Axe),
            Spears = In(EquipmentSlotType.Spear),
            Glasses = In(EquipmentSlotType.Glasses),
            Uniforms = In(EquipmentSlotType.Uniform),
        };

        // Null for a slot without an entry, so the export omits its key. Missing levels become an
        // empty list, which keeps their key visible; both draw level 1.
        Item[]? In(EquipmentSlotType slot) =>
            enemy.Variants.GetValueOrDefault(slot)?.Select(static item => new Item { ItemId = item.ItemId, Levels = item.Levels ?? [] }).ToArray();
    }

    public sealed record Item
    {
        /// <summary>
        /// With drops an item whose id is null or empty.
        /// </summary>
        [JsonProperty("a")] public string? ItemId { get; init; }
        [JsonProperty("b")] public IReadOnlyList<int>? Levels { get; init; }
    }
}
