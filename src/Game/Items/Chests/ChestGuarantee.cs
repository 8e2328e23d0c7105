using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>Guarantee of bought chests: draws their contents and counts the opened ones. After every few chests, the next one contains the best rarity.</summary>
public sealed class ChestGuarantee(DatabaseManager database, CasesConfig chests, ChestOdds odds, RewardsManager rewards)
    : TypedSaveManager<Dictionary<string, int>>(database)
{
    protected override string Key => "OpenedCasesCount";

    /// <summary>The most chests that the player has to open to find the best rarity; null for a chest without a guarantee.</summary>
    public int? GetChestsLeft(string id)
    {
        if (FrequencyOf(id) is not (> 0 and var frequency)) return null;
        var opened = GetOpened(id);
        return IsGuaranteed(frequency, opened) ? 1 : frequency - opened % frequency + 1;
    }

    /// <summary>Number of opened chests of a type.</summary>
    public int GetOpened(string id) => SaveData.GetValueOrDefault(id);

    /// <summary>Draws the contents of the player's next chest. The counter only changes when the chest is opened, see <see cref="Count"/>.</summary>
    public IReadOnlyList<ItemReward> Draw(string id) => rewards.GetChestRewards(id, IsNextGuaranteed(id) ? odds.GetBestRarity(id) : RarityType.Unknown);

    /// <summary>Whether the next chest contains the best rarity.</summary>
    public bool IsNextGuaranteed(string id) => IsGuaranteed(FrequencyOf(id), GetOpened(id));

    /// <summary>Updates the counter after a chest was opened.</summary>
    public void Count(string id)
    {
        SaveData[id] = SaveData.GetValueOrDefault(id) + 1;
        Save();
    }

    private static bool IsGuaranteed(int frequency, int opened) => frequency > 0 && opened > 0 && opened % frequency == 0;

    private int FrequencyOf(string id) => (chests.GetCaseConfig(id) as PurchasedChestConfig)?.GuaranteedBestRarityFrequency ?? 0;
}
