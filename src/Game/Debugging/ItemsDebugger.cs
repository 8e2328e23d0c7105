/*
 * Builds one page that changes the player's items and chests and forces equipment for duels. The
 * grants pick ids from the catalogue and pass them to cheats.Give, while upgrades go through the
 * inventory in Upgrade. A search is kept in fields, because its button sets the screen up again
 * and DrawSearch filters the catalogue during that setup. Forced equipment is written to the
 * EquipmentProvider, and the widgets then read it back from there. The weapon numbers that the
 * page logs are indexes into WeaponIds, and FindWeapon accepts them in place of an id.
 */
using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Texts;
using Farshot.Game.Debugging.Cheats;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Debugging;

/// <summary>
/// Debug page of items: grants, upgrades and removes equipment, grants chests, and forces weapons and costumes for the fighters
/// of the next duels.
/// </summary>
public sealed class ItemsDebugger(
    InventoryManager inventory, ItemsManager items, EquipmentProvider equipment, Localization texts, EquipmentCheats cheats,
    CasesConfig chests, IRewardsManager rewards)
    : CustomDebugger
{
    /// <summary>
    /// Filled on the first use of WeaponIds and then kept, so a logged number still means the same
    /// weapon when it is typed in later.
    /// </summary>
    private string[]? weaponIds;
    private string search = "";
    private bool isLocalizedSearch;

    /// <summary>In the order of the catalogue; other pages refer to an id by its index.</summary>
    private string[] WeaponIds =>
        weaponIds ??= [.. items.GetItems().Where(static item => item.ContainAttribute<StaticsTag, WeaponTypeAttribute>()).Select(static item => item.Id)];

    public override string GetTitle() => "Items";
    public override int GetOrderIndex() => DebuggerOrdering.Items;
    public override Picture CreateSprite() => DebugIcons.Items;

    public override void SetupScreen(Screen screen)
    {
        screen.Button("Delete Non Equipped Items", inventory.RemoveNonEquippedItems);
        screen.Button("Delete All Items (may cause unexpected behavior)", inventory.RemoveAllItems);
        screen.Button("Upgrade All Items", () => Upgrade(inventory.GetItems().Select(static item => item.Id)));
        screen.Button("Reset All to lvl 1", inventory.DebugResetAllToLevel1);
        DrawGiveAll(screen);
        DrawChests(screen);
        DrawSearch(screen);
        DrawSets(screen);
        DrawForcedEquipment(screen);
        // Numbers are padded to two digits, so index 7 is logged as 07; FindWeapon reads both
        // forms as 7.
        screen.Button("Log all weapons", () => Log.Warning(string.Join("\n", WeaponIds.Select(static (id, number) => $"{number:00} = {id}"))));
        // The number is the position in the list of names, which is sorted by value. It equals the
        // integer that the forced set field expects only as long as the values of ItemsSet run
        // from 0 without gaps.
        screen.Button("Log all sets", static () => Log.Warning(string.Join("\n",
            Enum.GetNames<ItemsSet>().Select(static (set, number) => $"Set: {number} is {set}\n"))));
    }

    private void DrawGiveAll(Screen screen)
    {
        screen.OpenFoldout("Give all", opened: false);
        screen.Button("Give NewItemsConfig Items", () => cheats.Give(cheats.Active));
        // Inactive means in the catalogue but not in cheats.Active; Except also removes repeated
        // ids.
        screen.Button("Give inactive Items", () => cheats.Give(Find().Select(static item => item.Id).Except(cheats.Active)));
        screen.Button("Give All Items", () => cheats.Give(Find().Select(static item => item.Id)));
        screen.Button("Give All Bows", () => GiveSlot(EquipmentSlotType.Bow));
        screen.Button("Give All Axes", () => GiveSlot(EquipmentSlotType.Axe));
        screen.Button("Give All Spears", () => GiveSlot(EquipmentSlotType.Spear));
        screen.Button("Give All Helmets", () => GiveSlot(EquipmentSlotType.Glasses));
        screen.Button("Give All Uniforms", () => GiveSlot(EquipmentSlotType.Uniform));
        screen.CloseFoldout();

        void GiveSlot(EquipmentSlotType slot) => cheats.Give(Find().Where(item => item.SlotType == slot).Select(static item => item.Id));
    }

    private void DrawChests(Screen screen)
    {
        screen.OpenFoldout("Chests", opened: false);
        // The leveling pod is left out, so it gets no button. Each lambda captures the chest of
        // its own iteration, and the reward is received with the payload that marks it as a cheat.
        foreach (var chest in chests.CasesConfigs.Where(static chest => chest.Id != Constants.Chests.LevelingPod))
            screen.ButtonWithIntegerInput($"Give {chest.Id}", 1,
                amount => rewards.TryReceive(new CasesGroupReward(chest.Id, amount), TransactionPayload.Cheats));
        screen.CloseFoldout();
    }

    private void DrawSearch(Screen screen)
    {
        screen.OpenFoldout("Search Items", opened: false);
        screen.ButtonWithInput("Search items", "Paste here...", text =>
        {
            // Has to be stored before the screen is set up again, since the list below is filtered
            // during that setup.
            search = text;
            screen.ReSetupScreen();
        });
        // Only stores the choice; the list that is already drawn stays as it is until the next
        // setup, for example by a new search.
        screen.Toggle("Localized search", isLocalizedSearch, isOn => isLocalizedSearch = isOn);
        // Compares either the translated name or the id, ignoring case, so "axe" finds an id such
        // as NS1TigerAxeRare.
        var found = Find().Where(item => (isLocalizedSearch ? texts.GetTranslation(item.LocalizedName) : item.Id)
            .Contains(search, StringComparison.OrdinalIgnoreCase));
        foreach (var item in found) screen.ButtonWithInput(item.Id, "New amount", text =>
        {
            // Text that is not an integer grants nothing.
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var amount)) cheats.Give([item.Id], amount);
        });
        screen.CloseFoldout();
    }

    private void DrawSets(Screen screen)
    {
        screen.OpenFoldout("Item Sets", opened: false);
        foreach (var set in Enum.GetValues<ItemsSet>().Except([ItemsSet.None]))
        {
            // Keeps one item for each slot, the first in the order of the catalogue: of two bows
            // in a set, only the first is a piece. The list is built once, so both buttons of the
            // set work on the same pieces.
            List<string> pieces = [.. items.GetItems().Where(item => item.Set == set).DistinctBy(static item => item.SlotType).Select(static item => item.Id)];
            screen.Label($"{set}");
            // Unlike in the search, text that is not an integer still calls Give, with the amount
            // 0.
            screen.ButtonWithInput($"Give {set} shards", "Amount", text =>
                cheats.Give(pieces, int.TryParse(text, CultureInfo.InvariantCulture, out var amount) ? amount : 0), static () => "1");
            screen.Button($"Upgrade {set}", () => Upgrade(pieces));
        }
        screen.CloseFoldout();
    }

    private void DrawForcedEquipment(Screen screen)
    {
        screen.OpenFoldout("Forced Equipment", opened: false);
        // Takes an id or a number from the log of all weapons. The field shows the stored id
        // afterwards, so a number that was typed in is replaced by the weapon it selected.
        screen.ButtonWithInput("Force Weapon Id", "WeaponId (e.g. \"NS1TigerAxeRare\")", text => Set(() => equipment.ForcedWeaponId = FindWeapon(text)),
            () => equipment.ForcedWeaponId);
        screen.ButtonWithInput("Force Set Id", "Paste integer value. 0 to reset", SetForcedSetId, () => equipment.ForcedSetId.ToString());
        screen.ButtonWithInput("Force Weapon Type", "Bow=1,Spear=2,Axe=3,Other=random", SetForcedWeaponType,
            () => equipment.ForcedWeaponType.ToString(CultureInfo.InvariantCulture));
        screen.CloseFoldout();

        // Applies the change before the refresh, because the fields read their text from the
        // provider when the widgets are refreshed.
        void Set(Action change)
        {
            change();
            screen.RefreshWidgets();
        }

        void SetForcedSetId(string text)
        {
            // NumberStyles.None admits digits only, so signs and spaces are rejected and the
            // forced set stays as it was.
            if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var set)) Set(() => equipment.ForcedSetId = (ItemsSet)set);
        }

        void SetForcedWeaponType(string text)
        {
            // Signs are allowed here, so -1 is stored as well; by the hint of the field, numbers
            // other than 1 to 3 mean a random type.
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var type)) Set(() => equipment.ForcedWeaponType = type);
        }
    }

    /// <summary>
    /// With digits only, the number can't be negative, so the upper bound is the only one to check.
    /// With 40 weapons, "07" gives the weapon at index 7, while "40" or a name is returned
    /// unchanged and taken as an id.
    /// </summary>
    private string FindWeapon(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number < WeaponIds.Length ? WeaponIds[number] : text;

    private IEnumerable<Item> Find() => items.GetItemsIEnumerable();

    /// <summary>
    /// Repeats each upgrade until TryUpgrade refuses, which takes an item as far as the inventory
    /// allows. The loop ends only because TryUpgrade returns false at some point, so that must stay
    /// true of forced upgrades.
    /// </summary>
    private void Upgrade(IEnumerable<string> ids)
    {
        foreach (var id in ids)
            while (inventory.TryUpgrade(id, force: true)) { }
    }
}
