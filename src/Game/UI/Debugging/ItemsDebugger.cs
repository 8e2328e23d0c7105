using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Debugging;

/// <summary>Forces weapons and costumes on the fighters of the next duels. They last until they are taken off here.</summary>
public sealed class ItemsDebugger(EquipmentProvider equipment, ItemsManager items) : CustomDebugger
{
    private string[]? weaponIds;

    /// <summary>In the order of the catalogue; the place of an id is the number that stands for it.</summary>
    private string[] WeaponIds => weaponIds ??= [.. items.GetItems().Where(static item => item.ContainAttribute<StaticsTag, WeaponTypeAttribute>()).Select(static item => item.Id)];

    public override string GetTitle() => "Items";
    public override int GetOrderIndex() => DebuggerOrdering.Items;
    public override Picture CreateSprite() => SlotIcons.Uniform;

    public override void SetupScreen(Screen screen)
    {
        screen.OpenFoldout("Forced Equipment");
        screen.ButtonWithInput("Force Weapon Id", "WeaponId (e.g. \"SkullBow\")", text => Set(() => equipment.ForcedWeaponId = FindWeapon(text)), () => equipment.ForcedWeaponId);
        screen.ButtonWithInput("Force Set Id", "Paste integer value. 0 to reset", SetForcedSetId, () => equipment.ForcedSetId.ToString());
        screen.ButtonWithInput("Force Weapon Type", "Bow=1,Spear=2,Axe=3,Other=random", SetForcedWeaponType, () => equipment.ForcedWeaponType.ToString(CultureInfo.InvariantCulture));
        screen.CloseFoldout();
        screen.Button("Log all weapons", () => Log.Warning(string.Join("\n", WeaponIds.Select(static (id, number) => $"{number:00} = {id}"))));
        screen.Button("Log all sets", static () => Log.Warning(string.Join("\n", Enum.GetValues<ItemsSet>().Select(static set => $"Set: {(int)set} is {set}"))));

        void Set(Action change)
        {
            change();
            screen.RefreshWidgets();
        }

        void SetForcedSetId(string text)
        {
            if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var set)) Set(() => equipment.ForcedSetId = (ItemsSet)set);
        }

        void SetForcedWeaponType(string text)
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var type)) Set(() => equipment.ForcedWeaponType = type);
        }
    }

    private string FindWeapon(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number < WeaponIds.Length ? WeaponIds[number] : text;
}
