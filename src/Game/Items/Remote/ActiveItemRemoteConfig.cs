using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Remote;

/// <summary>
/// Served list of active equipment: only these items are given to players. "Common" stands for the rarity uncommon, "helmet" for
/// the head slot.
/// </summary>
public sealed record ActiveItemRemoteConfig : JsonRemoteConfig
{
    /// <summary>All slots of equipment, in the order of the kinds in <see cref="InventoryType"/>.</summary>
    public static IReadOnlyList<EquipmentSlotType> Slots { get; } =
        [EquipmentSlotType.Glasses, EquipmentSlotType.Uniform, EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe];

    public override string MinVersion => "0.59.0.0";

    public override string BuiltInJsonText => """
        {
          "A": [105], "B": [132], "C": [191], "D": [214], "E": [160],
          "F": [109, 111], "G": [139, 141], "H": [193, 195], "I": [215, 218], "J": [155, 164],
          "K": [100, 102, 108, 110, 115, 117, 232], "L": [119, 122, 126, 134, 135, 145, 233],
          "M": [180, 183, 188, 194, 196, 200, 235], "N": [206, 209, 211, 219, 220, 229, 236], "O": [146, 149, 158, 165, 167, 172, 234]
        }
        """;

    [JsonProperty("A")] public IReadOnlyList<InventoryType> CommonHelmetIDs { get; init; } = [];
    [JsonProperty("B")] public IReadOnlyList<InventoryType> CommonUniformIDs { get; init; } = [];
    [JsonProperty("C")] public IReadOnlyList<InventoryType> CommonBowIDs { get; init; } = [];
    [JsonProperty("D")] public IReadOnlyList<InventoryType> CommonSpearIDs { get; init; } = [];
    [JsonProperty("E")] public IReadOnlyList<InventoryType> CommonAxeIDs { get; init; } = [];

    [JsonProperty("F")] public IReadOnlyList<InventoryType> RareHelmetIDs { get; init; } = [];
    [JsonProperty("G")] public IReadOnlyList<InventoryType> RareUniformIDs { get; init; } = [];
    [JsonProperty("H")] public IReadOnlyList<InventoryType> RareBowIDs { get; init; } = [];
    [JsonProperty("I")] public IReadOnlyList<InventoryType> RareSpearIDs { get; init; } = [];
    [JsonProperty("J")] public IReadOnlyList<InventoryType> RareAxeIDs { get; init; } = [];

    [JsonProperty("K")] public IReadOnlyList<InventoryType> EpicHelmetIDs { get; init; } = [];
    [JsonProperty("L")] public IReadOnlyList<InventoryType> EpicUniformIDs { get; init; } = [];
    [JsonProperty("M")] public IReadOnlyList<InventoryType> EpicBowIDs { get; init; } = [];
    [JsonProperty("N")] public IReadOnlyList<InventoryType> EpicSpearIDs { get; init; } = [];
    [JsonProperty("O")] public IReadOnlyList<InventoryType> EpicAxeIDs { get; init; } = [];

    /// <summary>The items of a kind: of a rarity, or of a rarity and slot. Empty for a number that stands for a single item.</summary>
    public IEnumerable<InventoryType> PoolOf(InventoryType kind)
    {
        if (kind is >= InventoryType.CommonItem and <= InventoryType.EpicItem)
            return Slots.SelectMany(slot => Pool(RarityType.Uncommon + (kind - InventoryType.CommonItem), slot));
        if (kind is < InventoryType.CommonHelmet or > InventoryType.EpicAxe) return [];
        var (rarity, slot) = Math.DivRem(kind - InventoryType.CommonHelmet, Slots.Count);
        return Pool(RarityType.Uncommon + rarity, Slots[slot]);
    }

    public IReadOnlyList<InventoryType> Pool(RarityType rarity, EquipmentSlotType slot) => (rarity, slot) switch
    {
        (RarityType.Uncommon, EquipmentSlotType.Glasses) => CommonHelmetIDs,
        (RarityType.Uncommon, EquipmentSlotType.Uniform) => CommonUniformIDs,
        (RarityType.Uncommon, EquipmentSlotType.Bow) => CommonBowIDs,
        (RarityType.Uncommon, EquipmentSlotType.Spear) => CommonSpearIDs,
        (RarityType.Uncommon, EquipmentSlotType.Axe) => CommonAxeIDs,
        (RarityType.Rare, EquipmentSlotType.Glasses) => RareHelmetIDs,
        (RarityType.Rare, EquipmentSlotType.Uniform) => RareUniformIDs,
        (RarityType.Rare, EquipmentSlotType.Bow) => RareBowIDs,
        (RarityType.Rare, EquipmentSlotType.Spear) => RareSpearIDs,
        (RarityType.Rare, EquipmentSlotType.Axe) => RareAxeIDs,
        (RarityType.Epic, EquipmentSlotType.Glasses) => EpicHelmetIDs,
        (RarityType.Epic, EquipmentSlotType.Uniform) => EpicUniformIDs,
        (RarityType.Epic, EquipmentSlotType.Bow) => EpicBowIDs,
        (RarityType.Epic, EquipmentSlotType.Spear) => EpicSpearIDs,
        (RarityType.Epic, EquipmentSlotType.Axe) => EpicAxeIDs,
        _ => [],
    };
}
