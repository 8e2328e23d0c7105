using Farshot.Game.Core;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Puts on a fighter what he wears on his head.</summary>
public sealed class HelmetAttributeHandler : EquipmentAttributeHandler<HelmetAttribute>
{
    protected override void Apply() => Components.RenderingComponents?.Wear(EquipmentSlotType.Glasses, CurrentItemData?.Id ?? "");
}
