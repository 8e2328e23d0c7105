using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Applies the equipped items to the player's fighter. The match sets the weapon, unless <see cref="HoldsWeapon"/> is set.</summary>
public sealed class PlayerEquipmentsController : Component
{
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly EquipmentProvider overrides = null!;
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;

    /// <summary>For figures in the menu: holds the weapon of the next match, until the player equips another one.</summary>
    public bool HoldsWeapon { get; set; }

    protected override void OnEnable()
    {
        inventory.OnItemEquipped += Change;
        foreach (var slot in new[] { EquipmentSlotType.Uniform, EquipmentSlotType.Glasses, ladder.NextWeapon })
            if (overrides.GetPlayerEquipment(slot) is { } worn) Wear(worn.ItemId);
    }

    protected override void OnDisable() => inventory.OnItemEquipped -= Change;

    private void Change(string id)
    {
        Wear(id);
        if (HoldsWeapon) sounds.Play("equip", force: true); // forced, since two figures may change at the same time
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
