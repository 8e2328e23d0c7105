using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Dresses a fighter as his template says, and not from anybody's possessions.</summary>
public sealed class EquipmentsController : Component
{
    /// <summary>What he wears and holds. What he has no slot for is left away.</summary>
    public IReadOnlyList<EquipmentAttribute> DefaultEquipment { get; set; } = [];

    protected override void OnCreate()
    {
        var slots = CharacterComponents.GetInstance(this).Character!.GetAttributes<EquipmentsTag, EquipmentAttribute>();
        foreach (var item in DefaultEquipment) slots.FirstOrDefault(slot => slot.GetType() == item.GetType())?.SetInstance(item);
    }
}
