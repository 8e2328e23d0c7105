using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Decides who waits in the next match: how strong he is, and how well he shoots.</summary>
public sealed class MatchDifficultyManager(ItemsCombatHelper combat, ItemsManager items)
{
    public Opponent GetOpponent(EquipmentSlotType weapon)
    {
        var set = combat.GetPlayerBattleItems(weapon);
        return new(set.Weapon ?? Any(weapon), set.Glasses ?? Any(EquipmentSlotType.Glasses), set.Uniform ?? Any(EquipmentSlotType.Uniform), 20, 0.1f);
    }

    private EquipmentData Any(EquipmentSlotType slot) => new(items.GetItemsIEnumerable().First(item => item.SlotType == slot).Id);
}
