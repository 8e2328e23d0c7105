using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Keeps the player's fighter dressed in what he has put on. The weapon is the match's choice, unless <see cref="HoldsWeapon"/> is set.</summary>
public sealed class PlayerEquipmentsController : Component
{
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly EquipmentProvider overrides = null!;
    [Inject] private readonly SoundManager sounds = null!;

    /// <summary>A figure in the menu shows the weapon that was put on last as well.</summary>
    public bool HoldsWeapon { get; set; }

    protected override void OnEnable()
    {
        inventory.OnItemEquipped += Change;
        foreach (var item in inventory.GetItems())
            if (item.IsEquipped) Wear(overrides.GetPlayerEquipment(item.SlotType)?.ItemId);
    }

    protected override void OnDisable() => inventory.OnItemEquipped -= Change;

    private void Change(string id)
    {
        Wear(id);
        if (HoldsWeapon) sounds.Play("equip", force: true); // two figures may change together
    }

    private void Wear(string? id)
    {
        if (items.GetItem(id) is not { } item)
        {
            Log.Error($"HandleEquipmentChangedAsync: Could not find item with id: {id}");
            return;
        }
        var fighter = CharacterComponents.GetInstance(this).Character!;
        EquipmentAttribute? slot = item.SlotType switch
        {
            EquipmentSlotType.Glasses => fighter.GetAttribute<EquipmentsTag, HelmetAttribute>(),
            EquipmentSlotType.Uniform => fighter.GetAttribute<EquipmentsTag, ArmorAttribute>(),
            _ => HoldsWeapon ? fighter.GetAttribute<EquipmentsTag, WeaponAttribute>() : null,
        };
        slot?.SetValue(item.Id);
    }
}
