using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>Guarantee of bought chests: draws their contents and counts the opened ones. After every few chests, the next one contains the best rarity.</summary>
public sealed class ChestGuarantee(DatabaseManager database, CasesConfig chests, ChestOdds odds, RewardsManager rewards, ItemsManager items)
    : TypedSaveManager<Dictionary<string, int>>(database)
{
    protected override string Key => "OpenedCasesCount";

    /// <summary>The most chests that the player has to open to find the best rarity; null for a chest without a guarantee.</summary>
    public int? GetChestsLeft(string id)
    {
        if (FrequencyOf(id) is not (> 0 and var frequency)) return null;
        var opened = SaveData.GetValueOrDefault(id);
        return IsGuaranteed(frequency, opened) ? 1 : frequency - opened % frequency + 1;
    }

    /// <summary>Draws the contents of the player's next chest. The counter only changes when the chest is opened, see <see cref="Count"/>.</summary>
    public IReadOnlyList<ItemReward> Draw(string id) => Draw(id, SaveData.GetValueOrDefault(id));

    /// <param name="opened">Number of chests of this type opened before.</param>
    public IReadOnlyList<ItemReward> Draw(string id, int opened) =>
        rewards.GetChestRewards(id, IsGuaranteed(FrequencyOf(id), opened) ? odds.GetBestRarity(id) : RarityType.Unknown);

    /// <summary>Updates the counter after a chest was opened.</summary>
    public void Count(string id)
    {
        SaveData[id] = SaveData.GetValueOrDefault(id) + 1;
        Save();
    }

    public bool HasBest(string id, IReadOnlyList<ItemReward> contents)
    {
        var best = odds.GetBestRarity(id);
        return best is not RarityType.Unknown && contents.Any(reward => items.GetItem(reward.ItemId) is { SlotType: not EquipmentSlotType.Unset } item && item.Rarity >= best);
    }

    private static bool IsGuaranteed(int frequency, int opened) => frequency > 0 && opened > 0 && opened % frequency == 0;

    private int FrequencyOf(string id) => (chests.GetCaseConfig(id) as PurchasedChestConfig)?.GuaranteedBestRarityFrequency ?? 0;
}
