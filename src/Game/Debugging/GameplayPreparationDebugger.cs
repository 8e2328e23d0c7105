/*
 * Writes the tester's choices for the next match into the services that prepare it. Each choice is
 * a radio group made by Choose, whose first button stands for none and passes null to the
 * callback. Weapon and arena start without a selection, while the clothes start from the ids
 * already forced in EquipmentProvider.
 */
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Match.Ladder;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the next match: selects the arena, the weapons, and the opponent's clothes until the game is closed.</summary>
public sealed class GameplayPreparationDebugger(
    TournamentsManager ladder, MatchWeapons weapons, ItemsManager items, EquipmentProvider equipment, RemoteConfigsManager configs) : CustomDebugger
{
    private const string None = "None (let the game choose)";

    public override string GetTitle() => "Gameplay Preparation";
    public override int GetOrderIndex() => DebuggerOrdering.GameplayPreparation;
    public override Picture CreateSprite() => DebugIcons.GameplayPreparation;

    public override void SetupScreen(Screen screen)
    {
        screen.Label("Selected weapon:");
        // With null as current choice, the first button is switched on during setup and calls back
        // at once, so building the page sets the weapon to Unset. The arena group below likewise
        // clears its arena and level.
        Choose(screen, null, [.. EquipmentProvider.WeaponSlotTypes.Select(static weapon => ($"{weapon}", $"{weapon}"))],
            weapon => weapons.DebugForceWeapon = weapon is null ? EquipmentSlotType.Unset : Enum.Parse<EquipmentSlotType>(weapon));

        screen.Label("Selected level:");
        // Testers count from 1 but DebugLevel from 0: 5 becomes 4, and 0 or less becomes 0.
        screen.ButtonWithIntegerInput("Level number", 1, number => ladder.DebugLevel = Math.Max(number - 1, 0));
        Choose(screen, null, [.. ladder.TournamentKeys.Select(static id => (id, id.Replace("Tournament", "", StringComparison.Ordinal)))], SelectLevel);

        screen.Label("Enemy uniform override:");
        Choose(screen, equipment.ForcedUniformId, GetItems(EquipmentSlotType.Uniform), id => equipment.ForcedUniformId = id);
        screen.Label("Enemy glasses override:");
        Choose(screen, equipment.ForcedGlassesId, GetItems(EquipmentSlotType.Glasses), id => equipment.ForcedGlassesId = id);
    }

    private void SelectLevel(string? arena)
    {
        ladder.DebugTournamentId = arena;
        // Choosing no arena also drops the level number, whereas choosing another arena keeps it.
        if (arena is null) ladder.DebugLevel = null;
    }

    /// <summary>The items available to opponents: the listed ones, or all if there is no list.</summary>
    private List<(string Id, string Name)> GetItems(EquipmentSlotType slot)
    {
        // Several options may list the same item, so repeated ids are removed.
        List<string> ids = [.. configs.Get<LevelProgressionPowerConfig>().Equipment.GetOptions(slot).SelectMany(static option => option.Whitelist).Distinct()];
        if (ids.Count == 0) ids = [.. items.GetItemsIEnumerable().Where(item => item.SlotType == slot).Select(static item => item.Id)];
        // An id without a known item stays selectable, shown without a rarity.
        return [.. ids.Order(StringComparer.Ordinal).Select(id => (id, items.GetItem(id) is { } item ? $"{id} ({item.Rarity})" : id))];
    }

    /// <summary>Radio buttons; the first stands for no selection.</summary>
    private static void Choose(Screen screen, string? current, IReadOnlyList<(string Id, string Name)> choices, Action<string?> choose)
    {
        screen.CreateRadioGroup();
        Add(null, None).SetValue(string.IsNullOrEmpty(current));
        // If the current id is not among the choices, no button is on and the callback is not
        // called, so the forced id stays.
        foreach (var (id, name) in choices) Add(id, name).SetValue(id == current);
        screen.CloseRadioGroup();

        DebugRadioButton Add(string? id, string name) => screen.RadioButton(name, isOn =>
        {
            // A click first switches the new button on and then the others off. Without this
            // check, switching off the old button would call back last and put its id in place of
            // the new one.
            if (isOn) choose(id);
        });
    }
}
