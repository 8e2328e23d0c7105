using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Applies the equipped clothes to the player's fighter, also when they change. The match sets the weapon.</summary>
public sealed class PlayerEquipmentsController : Component
{
    [Inject] private readonly InventoryManager inventory = null!;
    [Inject] private readonly ItemsManager items = null!;
    [Inject] private readonly EquipmentProvider overrides = null!;

    protected override void OnEnable()
    {
        inventory.OnItemEquipped += HandleEquipmentChanged;
        foreach (var slot in new[] { EquipmentSlotType.Uniform, EquipmentSlotType.Glasses })
            if (overrides.GetPlayerEquipment(slot) is { } worn) HandleEquipmentChanged(worn.ItemId);
    }

    protected override void OnDisable() => inventory.OnItemEquipped -= HandleEquipmentChanged;

    private void HandleEquipmentChanged(string id)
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
            _ => null,
        };
        slot?.SetValue(item.Id);
    }
}
