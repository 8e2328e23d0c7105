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

/// <summary>
/// Chest simulation: opens a chest a thousand times, shows the shares of the rarities, and copies the details to the clipboard.
/// The player's own guarantee counter does not change.
/// </summary>
public sealed class CasesCheatsBuilder(
    CasesManager chests, ChestGuarantee guarantee, RewardsManager rewards, InventoryManager inventory, ItemsManager items, ClipboardWriter clipboard)
    : CheatsBuilder
{
    private const int Openings = 1000;
    private const int OpeningsInFrame = 20;

    private string summary = "";

    protected override string ContextName => "Pods";

    protected override void DrawCheatsContent(Screen screen)
    {
        screen.ButtonWithInput("Open Pods", "Chest", id => Open(id).Forget(), static () => Constants.Chests.GoldChest);
        screen.Label("Shares", () => summary);
    }

    private async Task Open(string id)
    {
        if (chests.GetRemoteChestData(id) is null)
        {
            Log.Error($"Unknown case config type: {id}. There are {string.Join(", ", chests.GetAllCasesIds())}");
            return;
        }
        OrderedDictionary<string, CaseItemData> found = [];
        Dictionary<RarityType, int> rarities = [];
        var (newItems, without, longest, best) = (0, 0, 0, 0);
        for (var opening = 0; opening < Openings; opening++)
        {
            var contents = guarantee.Draw(id, opening);
            if (guarantee.HasBest(id, contents)) (best, without) = (best + 1, 0);
            else longest = Math.Max(longest, ++without);
            foreach (var (item, amount, _) in contents)
            {
                if (!inventory.HasItem(item)) newItems++;
                if (items.GetItem(item) is { SlotType: not EquipmentSlotType.Unset, Rarity: var rarity })
                    rarities[rarity] = rarities.GetValueOrDefault(rarity) + 1;
                if (!found.TryGetValue(item, out var data)) found.Add(item, data = new(item));
                data.Count(amount);
            }
            rewards.TryReceive(new ComplexReward(contents), new(Placements.Cheats) { SuppressAnalytics = true });
            if (opening % OpeningsInFrame == 0) await Wait.NextFrame();
        }
        var finds = Math.Max(1, rarities.Values.Sum());
        summary = string.Join(", ", Constants.Rarity.Values.Select(rarity => $"{rarity} {100.0 * rarities.GetValueOrDefault(rarity) / finds:0.0}%"))
            + $"; best rarity in {100.0 * best / Openings:0.0}% of the chests, after {longest} without it at most";
        Log.Info($"{Openings} of the chest {id}: {summary}");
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
