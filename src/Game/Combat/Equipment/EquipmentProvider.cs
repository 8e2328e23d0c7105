using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Combat.Equipment;

/// <summary>
/// Selects the weapon type of the next match when nothing else determines it, and holds debug overrides of the equipment. Overrides
/// of the player are saved; those of opponents are not.
/// </summary>
public sealed class EquipmentProvider(Preferences preferences, ItemsManager items, InventoryManager inventory, RandomSource random)
{
    public static IReadOnlyList<EquipmentSlotType> WeaponSlotTypes { get; } = [EquipmentSlotType.Axe, EquipmentSlotType.Bow, EquipmentSlotType.Spear];

    public string ForcedWeaponId { get => preferences.Get("Cheat_Weapon_Id", "") ?? ""; set => preferences.Set("Cheat_Weapon_Id", value); }

    /// <summary>Debug override: a costume for all slots; none is off.</summary>
    public ItemsSet ForcedSetId { get => (ItemsSet)preferences.Get("Cheat_Set_Id", 0); set => preferences.Set("Cheat_Set_Id", (int)value); }

    /// <summary>Debug override: 1 is a bow, 2 a spear, 3 an axe; anything else is off.</summary>
    public int ForcedWeaponType { get => preferences.Get("Cheat_Weapon_Type", 0); set => preferences.Set("Cheat_Weapon_Type", value); }

    public bool IsWeaponTypeForced => ForcedWeaponType is >= 1 and <= 3;

    public string? ForcedUniformId { get; set; }
    public string? ForcedGlassesId { get; set; }

    /// <summary>The forced weapon, if the saved id is one of a weapon.</summary>
    private string? KnownWeaponId => items.GetItem(ForcedWeaponId) is { } item && WeaponSlotTypes.Contains(item.SlotType) ? item.Id : null;

    /// <summary>The player's clothes in a duel. Opponents who wear the same get other colours.</summary>
    public IReadOnlyCollection<string> PlayerClothes =>
        [.. new[] { EquipmentSlotType.Uniform, EquipmentSlotType.Glasses }.Select(GetPlayerEquipment).OfType<EquipmentData>().Select(static item => item.ItemId)];

    private bool IsSetForced => ForcedSetId > ItemsSet.None;

    public EquipmentSlotType GetWeaponType() => ForcedWeaponType switch
    {
        1 => EquipmentSlotType.Bow,
        2 => EquipmentSlotType.Spear,
        3 => EquipmentSlotType.Axe,
        _ => GetRandomWeaponType(),
    };

    /// <summary>A random weapon type among those of which the player owns an item.</summary>
    public EquipmentSlotType GetRandomWeaponType()
    {
        EquipmentSlotType[] owned = [.. inventory.GetItems().Select(static item => item.SlotType).Where(WeaponSlotTypes.Contains).Distinct()];
        return owned.Length > 0 ? random.Pick(owned) : EquipmentSlotType.Bow;
    }

    /// <summary>The forced costume's item for a slot.</summary>
    public string? OverrideEquipment(EquipmentSlotType slot)
    {
        if (!IsSetForced) return null;
        var piece = items.GetItems().FirstOrDefault(item => item.Set == ForcedSetId && item.SlotType == slot);
        if (piece is null) Log.Error($"Item with set {ForcedSetId} not found. Slot: {slot}");
        return piece?.Id;
    }

    /// <summary>
    /// The player's equipment in a duel: the debug override, or else the equipped item. A kind of weapon that the player does not own is
    /// represented by its plainest one, so that a duel can be fought with every kind.
    /// </summary>
    public EquipmentData? GetPlayerEquipment(EquipmentSlotType slot)
    {
        var worn = inventory.GetEquippedItemByType(slot);
        var id = FindForced(slot) ?? worn?.Id ?? (WeaponSlotTypes.Contains(slot) ? items.GetPlainest(slot)?.Id : null);
        return id is null ? null : new(id, worn?.Level ?? 1, worn?.Stars ?? 0);
    }

    /// <summary>The opponent's item: the given one, or the debug override.</summary>
    public EquipmentData GetEnemyEquipment(EquipmentSlotType slot, EquipmentData own) =>
        (GetEnemySlotOverride(slot) ?? FindForced(slot)) is { } forced ? own with { ItemId = forced } : own;

    public string? GetEnemySlotOverride(EquipmentSlotType slot) => slot switch
    {
        EquipmentSlotType.Glasses when !string.IsNullOrEmpty(ForcedGlassesId) => ForcedGlassesId,
        EquipmentSlotType.Uniform when !string.IsNullOrEmpty(ForcedUniformId) => ForcedUniformId,
        _ => null,
    };

    private string? FindForced(EquipmentSlotType slot) =>
        WeaponSlotTypes.Contains(slot) && KnownWeaponId is { } weapon ? weapon : OverrideEquipment(slot);
}
