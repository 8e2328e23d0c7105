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

/// <summary>Opens a chest a thousand times, and puts on the clipboard what was in it.</summary>
public sealed class CasesCheatsBuilder(CasesManager chests, RewardsManager rewards, InventoryManager inventory, ItemsManager items, ClipboardWriter clipboard)
    : CheatsBuilder
{
    private const int Openings = 1000;
    private const int OpeningsInFrame = 20;

    protected override string ContextName => "Pods";

    protected override void DrawCheatsContent(Screen screen) =>
        screen.ButtonWithInput("Open Pods", "Chest", id => Open(id).Forget(), static () => Constants.Chests.GoldChest);

    private async Task Open(string id)
    {
        if (chests.GetRemoteChestData(id) is null)
        {
            Log.Error($"Unknown case config type: {id}. There are {string.Join(", ", chests.GetAllCasesIds())}");
            return;
        }
        OrderedDictionary<string, CaseItemData> found = [];
        Dictionary<RarityType, int> rarities = [];
        var newItems = 0;
        for (var opening = 1; opening <= Openings; opening++)
        {
            var contents = rewards.GetChestRewards(id);
            foreach (var (item, amount, _) in contents)
            {
                if (!inventory.HasItem(item)) newItems++;
                var rarity = items.GetItem(item)!.Rarity;
                rarities[rarity] = rarities.GetValueOrDefault(rarity) + 1;
                if (!found.TryGetValue(item, out var data)) found.Add(item, data = new(item));
                data.Count(amount);
            }
            rewards.TryReceive(new ComplexReward(contents), new(Placements.Cheats) { SuppressAnalytics = true });
            if (opening % OpeningsInFrame == 0) await Wait.NextFrame();
        }
        clipboard.Write(JsonConvert.SerializeObject(new CaseOpenStatistics([.. found.Values],
            [.. Constants.Rarity.Values.Select(rarity => rarities.GetValueOrDefault(rarity))], newItems)));
    }

    /// <param name="ItemsByRarities">How often there was something uncommon, rare and epic.</param>
    /// <param name="NewItems">How often the player had none of it before.</param>
    private sealed record CaseOpenStatistics(IReadOnlyList<CaseItemData> CaseItemDatas, IReadOnlyList<int> ItemsByRarities, int NewItems);

    private sealed class CaseItemData(string id)
    {
        public string Id => id;

        /// <summary>The openings that gave it.</summary>
        public int Quantity { get; private set; }

        /// <summary>Those that gave one of it, two of it and so on.</summary>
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
