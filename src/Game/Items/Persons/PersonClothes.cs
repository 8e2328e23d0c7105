using Farshot.Game.Core;

namespace Farshot.Game.Items.Persons;

/// <summary>Clothes of a rival who has not appeared in a duel yet: always the same for a person, so that the player recognises them.</summary>
public sealed class PersonClothes(Wardrobe wardrobe)
{
    /// <param name="weapon">The weapon in the hand, if any.</param>
    public BattleItemsSet Of(PersonInfo person, string? weapon = null) =>
        new(weapon is null ? null : new(weapon), Choose(person, EquipmentSlotType.Glasses), Choose(person, EquipmentSlotType.Uniform));

    private EquipmentData Choose(PersonInfo person, EquipmentSlotType slot)
    {
        string[] items = [.. wardrobe.Looks.Where(look => look.Value.Slot == slot).Select(static look => look.Key).Order(StringComparer.Ordinal)];
        var strewn = unchecked((uint)(person.Id + 1) * 2_654_435_761) >> (slot is EquipmentSlotType.Uniform ? 8 : 16); // neighbouring ids get different clothes
        return new(items[strewn % items.Length]);
    }
}
