using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Equipment;

/// <summary>Applies authored default equipment to a fighter that has no inventory.</summary>
public sealed class EquipmentsController : Component
{
    /// <summary>Attributes that the fighter does not have are skipped.</summary>
    public IReadOnlyList<IAttribute> DefaultEquipmentAttribute { get; set; } = [];

    protected override void OnCreate()
    {
        var worn = CharacterComponents.GetInstance(this).Character!.Attributes;
        foreach (var item in DefaultEquipmentAttribute)
            worn.All(typeof(EquipmentsTag)).FirstOrDefault(slot => slot.GetType() == item.GetType())?.SetInstance(item);
    }
}
