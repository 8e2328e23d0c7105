using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Match.Ladder;

/// <summary>
/// Draws the kind of weapon of the next match before the match begins, so that the menu can show it. The player has one equipped,
/// whatever the settings ask for; only testers can force a kind that the player does not own.
/// </summary>
public sealed class MatchWeapons(LevelSetupByWinsResolver setups, InventoryManager inventory, EquipmentProvider equipment, RandomSource random)
{
    private static readonly EquipmentSlotType[] All = [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe];

    private (object Situation, EquipmentSlotType Weapon)? drawn;

    /// <summary>For trying things out: all matches are fought with it.</summary>
    public EquipmentSlotType Forced { get; set; } = EquipmentSlotType.Unset;

    /// <summary>The weapon of the next match. It stays the same until <see cref="Take"/>, unless something that it depends on changes.</summary>
    /// <param name="wins">The matches that the player has won.</param>
    /// <param name="ofArena">What the arena asks for, where it does.</param>
    public EquipmentSlotType GetNext(int wins, IReadOnlyList<EquipmentSlotType>? ofArena)
    {
        if (Forced is not EquipmentSlotType.Unset) return Forced;
        var owned = Array.FindAll(All, weapon => inventory.GetEquippedItemByType(weapon) is not null);
        var situation = (wins, ofArena, equipment.ForcedWeaponType, string.Join(' ', owned));
        if (drawn?.Situation.Equals(situation) is not true) drawn = (situation, Draw(wins, ofArena, owned));
        return drawn.Value.Weapon;
    }

    /// <summary>The same for the match that begins now; the one after it has a draw of its own.</summary>
    public EquipmentSlotType Take(int wins, IReadOnlyList<EquipmentSlotType>? ofArena)
    {
        var weapon = GetNext(wins, ofArena);
        drawn = null;
        return weapon;
    }

    private EquipmentSlotType Draw(int wins, IReadOnlyList<EquipmentSlotType>? ofArena, EquipmentSlotType[] owned)
    {
        foreach (var choice in new[] { setups.GetWeaponTypes(wins), ofArena ?? [] })
            if (choice.Where(owned.Contains).ToList() is { Count: > 0 } weapons) return random.Pick(weapons);
        var any = equipment.GetWeaponType();
        return owned.Length == 0 || owned.Contains(any) || equipment.IsWeaponTypeForced ? any : random.Pick(owned);
    }
}
