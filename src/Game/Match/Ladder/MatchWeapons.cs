using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Match.Ladder;

/// <summary>
/// Random selection of the next match's weapon type. It is drawn before the match, so that the menu can show it. The player always has
/// one equipped, whatever the settings say; only a debugging override can force a type that the player does not own.
/// </summary>
public sealed class MatchWeapons(LevelSetupByWinsResolver setups, InventoryManager inventory, EquipmentProvider equipment, RandomSource random)
{
    private static readonly EquipmentSlotType[] All = [EquipmentSlotType.Bow, EquipmentSlotType.Spear, EquipmentSlotType.Axe];

    private (Situation Situation, EquipmentSlotType Weapon)? drawn;

    /// <summary>Debugging: use this weapon in all matches.</summary>
    public EquipmentSlotType DebugForceWeapon { get; set; } = EquipmentSlotType.Unset;

    /// <summary>The weapon of the next match. It stays the same until <see cref="Take"/>, unless the conditions of the draw change.</summary>
    /// <param name="wins">The player's won matches.</param>
    /// <param name="ofArena">The weapons that the arena allows; null for any.</param>
    public EquipmentSlotType GetNext(int wins, IReadOnlyList<EquipmentSlotType>? ofArena)
    {
        if (DebugForceWeapon is not EquipmentSlotType.Unset) return DebugForceWeapon;
        var owned = Array.FindAll(All, weapon => inventory.GetEquippedItemByType(weapon) is not null);
        Situation situation = new(wins, ofArena, equipment.ForcedWeaponType, string.Join(' ', owned));
        if (drawn?.Situation != situation) drawn = (situation, Draw(wins, ofArena, owned));
        return drawn.Value.Weapon;
    }

    /// <summary>Returns the weapon for the match that starts now; the next match gets a new draw.</summary>
    public EquipmentSlotType Take(int wins, IReadOnlyList<EquipmentSlotType>? ofArena)
    {
        var weapon = GetNext(wins, ofArena);
        drawn = null;
        return weapon;
    }

    /// <summary>A random weapon type among those that the player owns, for matches outside the ladder.</summary>
    public EquipmentSlotType DrawOwned() => DebugForceWeapon is EquipmentSlotType.Unset ? equipment.GetWeaponType() : DebugForceWeapon;

    private EquipmentSlotType Draw(int wins, IReadOnlyList<EquipmentSlotType>? ofArena, EquipmentSlotType[] owned)
    {
        foreach (var choice in new[] { setups.GetWeaponTypes(wins), ofArena ?? [] })
            if (choice.Where(owned.Contains).ToList() is { Count: > 0 } weapons) return random.Pick(weapons);
        var any = equipment.GetWeaponType();
        return owned.Length == 0 || owned.Contains(any) || equipment.IsWeaponTypeForced ? any : random.Pick(owned);
    }

    /// <summary>Everything that a draw depends on.</summary>
    private sealed record Situation(int Wins, IReadOnlyList<EquipmentSlotType>? OfArena, int ForcedWeaponType, string Owned);
}
