using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Migration;

/// <summary>
/// Migration that retires a second set of items. For each group of them the player gets one remaining item, as strong as the
/// best one owned; all others are refunded in money and cards.
/// </summary>
public sealed class EquipmentReductionV2Migration(RandomSource random) : IMigration
{
    private const int InitialLevelUpScCost = 100;

    private static readonly int[] StarCardCost = [10, 25, 50, 100, 250];
    private static readonly (int EndLevel, decimal Multiplier)[] SoftCurrencyCostSegments =
        [(5, 1.075m), (15, 1.055m), (25, 1.038m), (40, 1.03m), (60, 1.025m), (100, 1.02m), (99999999, 1.015m)];

    private readonly MigrationReports reports = new();

    public bool Migrate(InventoryState state, DatabaseManager databaseManager, IMigrationAnalytics migrationAnalytics)
    {
        var isApplied = false;
        foreach (var group in OldItems.All.ConvertGroups)
        {
            var owned = state.InventoryItems.FindAll(item => group.Removed.Contains(item.Id));
            if (owned.Count == 0) continue;
            Convert(group, owned, state, migrationAnalytics);
            isApplied = true;
        }
        migrationAnalytics.RegisterItemMigration(reports.All);
        return isApplied;
    }

    private void Convert(OldItems.ConvertGroup group, List<EquipmentItem> owned, InventoryState state, IMigrationAnalytics analytics)
    {
        var target = Best(state.InventoryItems.FindAll(item => group.Targets.Contains(item.Id)));
        var (levelBefore, best) = (target?.Level ?? 0, Best(owned)!);
        foreach (var item in owned)
        {
            var report = reports.GetOrAdd(item.Id);
            report.ItemType = $"{group.Slot}";
            report.ItemRarity = $"{group.Rarity}";
            report.IsSwapped = true;
            report.RemovedItemLevel = item.Level;
        }
        if (target is null)
        {
            target = new()
            {
                Id = group.Targets[random.Range(0, group.Targets.Count)],
                Level = best.Level,
                SlotType = best.SlotType,
                Stars = best.Stars,
                Amount = best.Amount,
                IsEquipped = best.IsEquipped,
            };
            reports.GetOrAdd(best.Id).IsTopItem = true;
            state.InventoryItems.Add(target);
            state.InventoryItems.Remove(best);
        }
        else if (target.Level < best.Level)
        {
            (target.Level, best.Level) = (best.Level, target.Level);
            (target.Stars, best.Stars) = (best.Stars, target.Stars);
            (target.Amount, best.Amount) = (best.Amount, target.Amount);
            reports.GetOrAdd(best.Id).IsTopItem = true;
        }
        foreach (var item in owned.Where(state.InventoryItems.Contains)) PayBack(item, target, group.Rarity, state, analytics);
        foreach (var report in owned.Select(item => reports.GetOrAdd(item.Id)))
        {
            report.TargetItem = target.Id;
            report.TargetItemLevel = levelBefore;
            report.NewTargetItemPowerLevel = target.Level;
            report.NewTargetItemStarLevel = target.Stars;
        }
    }

    private EquipmentItem? Best(IEnumerable<EquipmentItem> items) =>
        items.OrderByDescending(static item => (item.Level, item.Stars, item.Amount)).ThenBy(_ => random.Range(0, int.MaxValue)).FirstOrDefault();

    private void PayBack(EquipmentItem item, EquipmentItem target, RarityType rarity, InventoryState state, IMigrationAnalytics analytics)
    {
        var money = 0;
        for (var level = 1; level < item.Level; level++) money += MoneyCostToUpgradeFrom(level, rarity);
        if (money > 0) MigrationReports.AddMoney(state, money, analytics);
        var cards = 1 + StarCardCost.Take(item.Stars).Sum() + item.Amount;
        target.Amount += cards;
        analytics.RegisterRefund(target.Id, target.Amount, cards);
        target.IsEquipped |= item.IsEquipped;
        state.InventoryItems.Remove(item);
        (reports.GetOrAdd(item.Id).MoneyAmountRefunded, reports.GetOrAdd(item.Id).ShardAmountRefunded) = (money, cards);
        Log.Info($"EquipmentReductionV2Migration - Processed {item.Id} (lvl {item.Level}, stars {item.Stars}, amount {item.Amount}) -> {target.Id}: moneyRefund={money}, cardRefund={cards}");
    }

    /// <summary>The price of a level, rounded to multiples of five.</summary>
    public static int MoneyCostToUpgradeFrom(int level, RarityType rarity) =>
        OldPower.Round(InitialLevelUpScCost * OldPower.GetLevelScaleMultiplier(level + OldPower.GetRarityBonus(rarity), SoftCurrencyCostSegments) / 5) * 5;
}
