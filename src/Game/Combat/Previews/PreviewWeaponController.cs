using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Combat.Previews;

/// <summary>Weapon of the figure in the menu: that of the next match, until the player equips another one.</summary>
public sealed class PreviewWeaponController : Component
{
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly EquipmentProvider equipment = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;

    protected override void OnEnable()
    {
        inventory.OnItemEquipped += Change;
        Hold(equipment.GetPlayerEquipment(ladder.NextWeapon)?.ItemId);
    }

    protected override void OnDisable() => inventory.OnItemEquipped -= Change;

    private void Change(string id)
    {
        Hold(id);
        sounds.Play("equip", force: true); // forced, since two figures may change at the same time
    }

    private void Hold(string? id)
    {
        if (items.GetItem(id) is { } item && EquipmentProvider.WeaponSlotTypes.Contains(item.SlotType))
            CharacterComponents.GetInstance(this).Character!.GetAttribute<EquipmentsTag, WeaponAttribute>()?.SetValue(item.Id);
    }
}
