using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Remote;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>
/// Draws the contents of bought chests from their authored drop tables: by rarity, and only items that the player can use. For the
/// testers' statistics; chests opened in play contain what the served reward tables say.
/// </summary>
public sealed class ChestDrops(
    CasesConfig chests, ChestGuarantee guarantee, InventoryManager inventory, ItemsManager items, RemoteConfigsManager configs, RandomSource random)
{
    private const int MaxUniqueRewardsCount = 3;

    /// <summary>The contents of one chest, which counts as opened; null for a chest that is not sold.</summary>
    public IReadOnlyList<ItemReward>? GeneratePurchasedChestRewards(string id)
    {
        if (chests.GetCaseConfig(id) is not PurchasedChestConfig chest)
        {
            Log.Error("Unknown case config type");
            return null;
        }
        var contents = chest.OpenedCountSpecificReward.GetValueOrDefault(guarantee.GetOpened(id)) ?? Draw(chest);
        if (contents is null) return [.. Enumerable.Repeat(ItemReward.StubReward, MaxUniqueRewardsCount)];
        guarantee.Count(id);
        return contents;
    }

    /// <summary>The drop table of a chest, with the items that each row can give at present.</summary>
    public IEnumerable<RarityDropRewardWithChance> GetTable(PurchasedChestConfig chest) =>
        chest.DropChances.Select(row => row.ItemsIds.Count > 0 ? row : row with { ItemsIds = ActiveItems(row) });

    /// <summary>Null when the player can use nothing of the table.</summary>
    private List<ItemReward>? Draw(PurchasedChestConfig chest)
    {
        var isGuaranteed = guarantee.IsNextGuaranteed(chest.Id);
        List<RarityDropRewardWithChance> rows = [.. GetTable(chest)];
        List<ItemReward> rewards = [];
        var (remaining, hasNewItem) = (chest.Cards, false);
        while (remaining > 0 && rewards.Count < MaxUniqueRewardsCount)
        {
            var available = rows.FindAll(row => row.ItemsIds.Any(item => IsItemAvailableToBeRewarded(row, item)));
            if (hasNewItem && available.FindAll(row => row.ItemsIds.Any(inventory.HasItem)) is { Count: > 0 } owned) available = owned;
            if (GetRandomRarityDropChance(available, isGuaranteed) is not { } chosen) return null;
            var reward = GetRandomRewardFromRarity(chosen);
            rewards.Add(reward);
            hasNewItem |= !inventory.HasItem(reward.ItemId);
            remaining -= reward.Amount;
        }
        if (remaining > 0) AddToLowestRarity(rewards, remaining);
        return rewards;
    }

    private string[] ActiveItems(RarityDropRewardWithChance row) =>
    [
        .. ActiveItemRemoteConfig.Slots.SelectMany(slot => configs.Get<ActiveItemRemoteConfig>().Pool(Constants.Rarity.ToRarityType(row.RarityId), slot))
            .Select(items.GetItemId).OfType<string>(),
    ];

    private bool IsItemAvailableToBeRewarded(RarityDropRewardWithChance row, string item) =>
        inventory.HasItem(item) ? !inventory.IsItemOnMaxStars(item) : !row.ItemsWhichCannotBeNew.Contains(item);

    private RarityDropRewardWithChance? GetRandomRarityDropChance(List<RarityDropRewardWithChance> rows, bool isGuaranteedBestRarity)
    {
        if (rows.Count == 0) return null;
        if (isGuaranteedBestRarity)
        {
            foreach (var rarity in chests.OrderedRarity.Reverse())
                if (rows.Find(row => row.RarityId == rarity) is { } best) return best;
        }
        var chosen = random.PickByWeight(rows, static row => row.Chance);
        if (chosen is null) Log.Error("Can`t select random rarity drop chance");
        return chosen;
    }

    private ItemReward GetRandomRewardFromRarity(RarityDropRewardWithChance row)
    {
        List<string> useful = [.. row.ItemsIds.Where(item => !inventory.IsItemOnMaxStars(item))];
        var amount = random.PickByWeight(row.AmountChance, static amount => amount.Value).Key;
        return new(random.Pick(useful.Count > 0 ? useful : row.ItemsIds), amount == 0 ? 1 : amount);
    }

    /// <summary>The remaining cards belong to the owned item of the lowest rarity; without one they are dropped.</summary>
    private void AddToLowestRarity(List<ItemReward> rewards, int cards)
    {
        foreach (var rarity in chests.OrderedRarity)
        {
            var lowest = rewards.FindIndex(reward => inventory.HasItem(reward.ItemId) && $"{items.GetItem(reward.ItemId)?.Rarity}" == rarity);
            if (lowest < 0) continue;
            rewards[lowest] = rewards[lowest] with { Amount = rewards[lowest].Amount + cards };
            return;
        }
    }
}
