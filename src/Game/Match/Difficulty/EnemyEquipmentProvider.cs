/*
 * Draws offsets for rarity, level and stars from ranges that depend on the scenario, and applies
 * them to what the player wears in each slot. The matching catalogue item is then looked up, with
 * fallbacks that end at the player's own item.
 */
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Match.Difficulty;

/// <summary>Generates an opponent's equipment from the player's, somewhat worse or better.</summary>
public sealed class EnemyEquipmentProvider(InventoryManager inventory, ItemsManager items, RandomSource random)
{
    // The lowest and the highest number of stars of a catalogue item.
    private const int LowestStars = 1;
    private const int HighestStars = 3;

    public BattleItemsSet GetEquipment(DifficultyScenario scenario, EquipmentSlotType weapon)
    {
        var (rarities, levels, stars) = scenario switch
        {
            DifficultyScenario.EasyMode => (new Offsets(-1, -1), new Offsets(-2, -1), new Offsets(-2, -1)),
            DifficultyScenario.HardMode => (new(0, 1), new(0, 0), new(0, 1)),
            DifficultyScenario.InsaneMode => (new(1, 2), new(-2, 1), new(0, 1)),
            _ => (new(0, 0), new(-2, 1), new(-1, 1)),
        };
        // Level and star offsets are drawn once and shared by the three slots, while Find draws a
        // new rarity offset for each.
        var level = Draw(levels);
        var star = Draw(stars);
        return new(Weapon: Find(weapon), Uniform: Find(EquipmentSlotType.Uniform), Glasses: Find(EquipmentSlotType.Glasses));

        EquipmentData? Find(EquipmentSlotType slot) => GetItemData(slot, Draw(rarities), level, star);
    }

    /// <summary>The closest matching item; null only when the player has none to compare with.</summary>
    private EquipmentData? GetItemData(EquipmentSlotType slot, int rarityOffset, int levelOffset, int starsOffset)
    {
        if (inventory.GetEquippedItemByType(slot) is not { } equipped) return null;
        var rarity = Constants.Rarity.ShiftRarity(equipped.Item.Rarity, rarityOffset);
        // The stars only select the catalogue item; they are not passed on to the result.
        var stars = Math.Clamp(equipped.Item.Stars + starsOffset, LowestStars, HighestStars);
        var ofRarity = items.GetItemsIEnumerable().Where(item => item.SlotType == slot && item.Rarity == rarity).ToList();
        var likest = ofRarity.FindAll(item => item.Stars == stars);
        // Rarity outweighs stars: without an item of the wanted stars, any of that rarity will do.
        var choice = likest.Count > 0 ? likest : ofRarity;
        var item = choice.Count > 0 ? random.Pick(choice) : equipped.Item;
        // Keeps the level within what the chosen item allows: level 2 with an offset of -2 becomes
        // 1.
        return new(item.Id, Math.Clamp(equipped.Level + levelOffset, 1, item.MaxLevel));
    }

    /// <summary>
    /// The upper end of the range is exclusive, hence the 1: offsets from -2 to -1 draw from
    /// Range(-2, 0).
    /// </summary>
    private int Draw(Offsets offsets) => random.Range(offsets.Lowest, offsets.Highest + 1);

    private readonly record struct Offsets(int Lowest, int Highest);
}
