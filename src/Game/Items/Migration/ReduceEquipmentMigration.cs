using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Migration;

/// <summary>
/// Migration from the first catalogue, with many items of seven levels, to a smaller one with a hundred levels and stars.
/// Removed items are merged into their replacements, and the price of their levels is refunded.
/// </summary>
public sealed class ReduceEquipmentMigration : IMigration
{
    // The new equivalent of an old level, from 1 to 7.
    private static readonly Dictionary<RarityType, (int Stars, int Level, int ShardsRefund)[]> DataPerLevel = new()
    {
        [RarityType.Uncommon] = [(0, 1, 0), (0, 5, 6), (1, 12, 5), (1, 20, 15), (2, 30, 0), (2, 40, 20), (2, 50, 40)],
        [RarityType.Rare] = [(0, 1, 0), (0, 6, 4), (1, 15, 0), (1, 25, 10), (1, 35, 20), (2, 50, 10), (2, 60, 30)],
        [RarityType.Epic] = [(0, 1, 0), (0, 7, 2), (0, 18, 5), (1, 30, 0), (1, 45, 5), (1, 60, 10), (1, 70, 20)],
    };

    private readonly MigrationReports reports = new();

    public bool Migrate(InventoryState state, DatabaseManager databaseManager, IMigrationAnalytics migrationAnalytics)
    {
        var outdated = state.InventoryItems.FindAll(static item => OldItems.All.ItemConversionTable.ContainsKey(item.Id));
        foreach (var item in outdated) Log.Warning($"ReduceEquipmentMigration - Outdated item {item.Id} detected");
        foreach (var item in outdated)
        {
            state.InventoryItems.Remove(item);
            Log.Info($"ReduceEquipmentMigration - Removed lvl{item.Level} {item.Id} from player inventory");
        }
        var equipped = state.InventoryItems.Where(static item => item.IsEquipped && OldItems.All.Items.ContainsKey(item.Id))
            .GroupBy(static item => OldItems.All.Items[item.Id].Slot).ToDictionary(static slot => slot.Key, static slot => slot.Last());
        foreach (var item in outdated.OrderByDescending(static item => item.Level)) Replace(item, equipped, state, migrationAnalytics);

        var isChanged = outdated.Count > 0;
        foreach (var item in state.InventoryItems) isChanged |= ConvertLevel(item, migrationAnalytics);
        if (isChanged) migrationAnalytics.RegisterItemMigration(reports.All);
        return isChanged;
    }

    /// <summary>Merges a removed item into the equipped one of its slot if that is of the same rarity, or else into its replacement.</summary>
    private void Replace(EquipmentItem item, Dictionary<EquipmentSlotType, EquipmentItem> equipped, InventoryState state, IMigrationAnalytics analytics)
    {
        var (report, row) = (reports.GetOrAdd(item.Id), OldItems.All.ItemConversionTable[item.Id]);
        var worn = equipped.GetValueOrDefault(row.Slot);
        var target = worn is not null && OldItems.All.Items[worn.Id].Rarity == row.Rarity ? worn.Id : row.Replacement;
        (report.ItemType, report.ItemRarity, report.TargetItem) = ($"{row.Slot}", $"{row.Rarity}", target);
        (report.RemovedItemLevel, report.IsSwapped) = (item.Level, true);
        if (state.InventoryItems.Find(owned => owned.Id == target) is not { } existing)
        {
            Log.Info($"ReduceEquipmentMigration - Converting lvl{item.Level} {item.Id} to lvl{item.Level} {target}");
            state.InventoryItems.Add(new()
            {
                Id = target,
                Amount = item.Amount,
                IsEquipped = item.IsEquipped,
                Level = item.Level,
                SlotType = item.SlotType,
                Stars = item.Stars,
            });
            report.TargetItemLevel = item.Level;
            return;
        }
        report.TargetItemLevel = existing.Level;
        if (existing.Level < item.Level)
        {
            (existing.Level, item.Level) = (item.Level, existing.Level);
            report.IsTopItem = true;
            Log.Info($"ReduceEquipmentMigration - Swapped levels of lvl{existing.Level} {item.Id} with lvl{item.Level} {target}");
        }
        Merge(item, existing, row, report, state, analytics);
    }

    /// <summary>Refunds the levels and cards of a removed item.</summary>
    private static void Merge(EquipmentItem item, EquipmentItem into, OldItems.ConversionData row, MigrationReportData report, InventoryState state,
        IMigrationAnalytics analytics)
    {
        var (own, refunded) = (item.Amount + 1, 0);
        for (var level = 1; level < item.Level; level++) refunded += GetCardsForLevel(row.Cards, level);
        var cards = own + refunded;
        into.Amount += cards;
        Log.Info($"ReduceEquipmentMigration - Refunded {refunded} cards for {item.Id}");
        Log.Info($"ReduceEquipmentMigration - Converted {own} {item.Id} cards to {into.Id} cards");
        report.ShardAmountRefunded = cards;
        analytics.RegisterRefund(into.Id, into.Amount, cards);

        var money = 0;
        for (var level = 1; level < item.Level; level++) money += GetMoneyForLevel(row.Money, level);
        MigrationReports.AddMoney(state, money, analytics);
        report.MoneyAmountRefunded = money;
        Log.Info($"ReduceEquipmentMigration - Refunded ${money} for {item.Id}");
        if (!item.IsEquipped) return;
        into.IsEquipped = true;
        Log.Info($"ReduceEquipmentMigration - Equipping {into.Id} because {item.Id} was previously equipped");
    }

    private bool ConvertLevel(EquipmentItem item, IMigrationAnalytics analytics)
    {
        if (!OldItems.All.Items.TryGetValue(item.Id, out var row))
        {
            Log.Error($"ReduceEquipmentMigration - Card rarity data for {item.Id} not found");
            return false;
        }
        var report = reports.GetOrAdd(item.Id);
        (report.ItemType, report.ItemRarity, report.TargetItem) = ($"{row.Slot}", $"{row.Rarity}", item.Id);
        report.RemovedItemLevel = report.TargetItemLevel = item.Level;
        var levels = DataPerLevel[row.Rarity];
        if (item.Level < 1 || item.Level > levels.Length)
        {
            Log.Error($"ReduceEquipmentMigration - Migration data for {row.Rarity} lvl {item.Level} not found");
            return false;
        }
        var data = levels[item.Level - 1];
        var isRaised = data.Level != item.Level;
        (item.Level, item.Stars, item.Amount) = (data.Level, data.Stars, item.Amount + data.ShardsRefund);
        report.TargetItemLevel = report.NewTargetItemPowerLevel = data.Level;
        report.NewTargetItemStarLevel = data.Stars;
        report.ShardAmountRefunded = data.ShardsRefund;
        analytics.RegisterRefund(item.Id, item.Amount, data.ShardsRefund);
        return isRaised;
    }

    // The prices of the old rules, with their original rounding.
    private static int GetCardsForLevel(int first, int level) => level == 1 ? first : (int)MathF.Round(MathF.Pow(1.3f, level - 1) * first);
    private static int GetMoneyForLevel(int first, int level) => level == 1 ? first : (int)MathF.Round((level - 1) * 2.3f * first);
}
