using Farshot.Game.Core;

namespace Farshot.Game.Items.Persons;

/// <summary>What somebody wears whom nobody has met in a duel yet: always the same, so that he is known again.</summary>
public sealed class PersonClothes(Wardrobe wardrobe)
{
    /// <param name="weapon">What he holds, if anything.</param>
    public BattleItemsSet Of(PersonInfo person, string? weapon = null) =>
        new(weapon is null ? null : new(weapon), Choose(person, EquipmentSlotType.Glasses), Choose(person, EquipmentSlotType.Uniform));

    private EquipmentData Choose(PersonInfo person, EquipmentSlotType slot)
    {
        string[] items = [.. wardrobe.Looks.Where(look => look.Value.Slot == slot).Select(static look => look.Key).Order(StringComparer.Ordinal)];
        var strewn = unchecked((uint)(person.Id + 1) * 2_654_435_761) >> (slot is EquipmentSlotType.Uniform ? 8 : 16); // neighbours differ
        return new(items[strewn % items.Length]);
    }
}
