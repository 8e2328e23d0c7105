using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Match.Ladder;

/// <summary>Chooses with what the next match is fought: one that the player has ready, whatever the settings ask for.</summary>
public sealed class MatchWeapons(LevelSetupByWinsResolver setups, InventoryManager inventory, EquipmentProvider equipment, RandomSource random)
{
    private static readonly EquipmentSlotType[] All = [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe];

    /// <summary>For trying things out: all matches are fought with it.</summary>
    public EquipmentSlotType Forced { get; set; } = EquipmentSlotType.Unset;

    /// <param name="wins">The matches that the player has won.</param>
    /// <param name="ofArena">What the arena asks for, where it does.</param>
    public EquipmentSlotType Choose(int wins, IReadOnlyList<EquipmentSlotType>? ofArena)
    {
        if (Forced is not EquipmentSlotType.Unset) return Forced;
        var owned = Array.FindAll(All, weapon => inventory.GetEquippedItemByType(weapon) is not null);
        foreach (var choice in new[] { setups.GetWeaponTypes(wins), ofArena ?? [] })
            if (choice.Where(owned.Contains).ToList() is { Count: > 0 } weapons) return random.Pick(weapons);
        var any = equipment.GetWeaponType();
        return owned.Length == 0 || owned.Contains(any) ? any : random.Pick(owned);
    }
}
