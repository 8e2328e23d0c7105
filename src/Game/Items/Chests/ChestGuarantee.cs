using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>Pity counter of bought chests: draws their contents and guarantees the best rarity after a number of chests without it.</summary>
public sealed class ChestGuarantee(DatabaseManager database, CasesConfig chests, ChestOdds odds, RewardsManager rewards, ItemsManager items)
    : TypedSaveManager<Dictionary<string, int>>(database)
{
    protected override string Key => "OpenedCasesCount";

    /// <summary>The most chests that the player has to open to find the best rarity; null for a chest without a guarantee.</summary>
    public int? GetChestsLeft(string id) => FrequencyOf(id) is > 0 and var most ? Math.Max(1, most + 1 - SaveData.GetValueOrDefault(id)) : null;

    /// <summary>Draws the contents of the player's next chest. The counter only changes when the chest is opened, see <see cref="Count"/>.</summary>
    public IReadOnlyList<ItemReward> Draw(string id) => Draw(id, SaveData.GetValueOrDefault(id));

    /// <param name="without">Number of chests opened since the last one with the best rarity.</param>
    public IReadOnlyList<ItemReward> Draw(string id, int without) =>
        rewards.GetChestRewards(id, FrequencyOf(id) is > 0 and var most && without >= most ? odds.GetBestRarity(id) : RarityType.Unknown);

    /// <summary>Updates the counter after a chest was opened.</summary>
    public void Count(string id, IReadOnlyList<ItemReward> contents)
    {
        SaveData[id] = HasBest(id, contents) ? 0 : SaveData.GetValueOrDefault(id) + 1;
        Save();
    }

    public bool HasBest(string id, IReadOnlyList<ItemReward> contents)
    {
        var best = odds.GetBestRarity(id);
        return best is not RarityType.Unknown && contents.Any(reward => items.GetItem(reward.ItemId) is { SlotType: not EquipmentSlotType.Unset } item && item.Rarity >= best);
    }

    private int FrequencyOf(string id) => (chests.GetCaseConfig(id) as PurchasedChestConfig)?.GuaranteedBestRarityFrequency ?? 0;
}
