using Farshot.Game.Core;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Applies the headwear slot to a fighter.</summary>
public sealed class HelmetAttributeHandler : EquipmentAttributeHandler<HelmetAttribute>
{
    protected override void Apply() => Components.RenderingComponents?.Wear(EquipmentSlotType.Glasses, CurrentItemData?.Id ?? "");
}
