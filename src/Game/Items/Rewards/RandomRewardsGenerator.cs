using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Items.Rewards;

/// <summary>Draws cards of an item that the player owns and can still improve, or nothing when there is no such item.</summary>
public sealed class RandomRewardsGenerator(RandomSource random, InventoryManager inventory)
{
    public ItemReward? GetExistRewardWithoutForbidden(IReadOnlyList<RarityRewardWithChance> rarityRewardChances)
    {
        var items = GetImprovable();
        var possible = rarityRewardChances.Where(row => items.Exists(item => IsOf(item, row))).ToList();
        if (random.PickByWeight(possible, static row => row.Chance) is not { } chosen) return null;
        var amount = random.PickByWeight(chosen.AmountChance, static amount => amount.Value).Key;
        return new(random.Pick(items.FindAll(item => IsOf(item, chosen))).Id, Math.Max(amount, 1));
    }

    private List<Item> GetImprovable() =>
    [
        .. inventory.GetItems().Where(static owned => !owned.IsMaxStars).Select(static owned => owned.Item)
            .Where(static item => item.HasRarity && item.GetAttribute<StaticsTag, RestrictedToDropAttribute>() is null),
    ];

    private static bool IsOf(Item item, RarityRewardWithChance row) => item.Rarity == Constants.Rarity.ToRarityType(row.RarityId);
}
