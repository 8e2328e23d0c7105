using Farshot.Engine;
using Farshot.Game.App.Sharing;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Publisher;
using Newtonsoft.Json;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Chest simulation: opens a chest a thousand times, grants the contents, and copies their statistics to the clipboard.</summary>
public sealed class CasesCheatsBuilder(
    ChestDrops chests, IRewardsManager rewards, InventoryManager inventory, ItemsManager items, ClipboardWriter clipboard) : CheatsBuilder
{
    private const int Openings = 1000;
    private const int OpeningsInFrame = 20;

    protected override string ContextName => "Pods";

    protected override void DrawCheatsContent(Screen screen)
    {
        screen.Label("Draws from the authored drop tables. Chests opened in play have other odds: those of the served reward tables.");
        screen.ButtonWithInput("Open Pods", "0", id => Open(id).Forget(), static () => "0");
    }

    private async Task Open(string id)
    {
        OrderedDictionary<string, CaseItemData> found = [];
        Dictionary<RarityType, int> rarities = [];
        var newItems = 0;
        for (var opening = 0; opening < Openings; opening++)
        {
            if (chests.GeneratePurchasedChestRewards(id) is not { } drawn) return;
            var contents = RewardsCombiner.CombineSameRewards(drawn);
            foreach (var (item, amount, _) in contents)
            {
                if (!inventory.HasItem(item)) newItems++;
                if (items.GetItem(item) is { HasRarity: true, Rarity: var rarity }) rarities[rarity] = rarities.GetValueOrDefault(rarity) + 1;
                if (!found.TryGetValue(item, out var data)) found.Add(item, data = new(item));
                data.Count(amount);
            }
            rewards.TryReceive(contents, new(Placements.Cheats) { SuppressAnalytics = true });
            if (opening % OpeningsInFrame == 0) await Wait.NextFrame();
        }
        clipboard.Write(JsonConvert.SerializeObject(new CaseOpenStatistics([.. found.Values],
            [.. Constants.Rarity.Values.Select(rarity => rarities.GetValueOrDefault(rarity))], newItems)));
    }

    /// <param name="ItemsByRarities">Numbers of uncommon, rare and epic finds, whatever their number of cards.</param>
    /// <param name="NewItems">How often the player did not own the item before.</param>
    private sealed record CaseOpenStatistics(IReadOnlyList<CaseItemData> CaseItemDatas, IReadOnlyList<int> ItemsByRarities, int NewItems);

    private sealed class CaseItemData(string id)
    {
        public string Id => id;

        /// <summary>Number of openings that contained the item.</summary>
        public int Quantity { get; private set; }

        /// <summary>Number of openings with one card of it, two cards and so on.</summary>
        public List<int> GenerationChunks { get; } = [0, 0, 0, 0, 0];

        public void Count(int amount)
        {
            Quantity++;
            if (id == Constants.Currencies.Money || amount < 1) return;
            while (GenerationChunks.Count < amount) GenerationChunks.Add(0);
            GenerationChunks[amount - 1]++;
        }
    }
}
