using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Migration;

/// <summary>Results of a migration step for each item, filled while the step runs.</summary>
internal sealed class MigrationReports
{
    private readonly List<MigrationReportData> all = [];

    public IReadOnlyList<MigrationReportData> All => all;

    public MigrationReportData GetOrAdd(string item)
    {
        if (all.Find(report => report.RemovedItem == item) is { } known) return known;
        MigrationReportData report = new() { RemovedItem = item };
        all.Add(report);
        return report;
    }

    /// <summary>Refunds money.</summary>
    public static void AddMoney(InventoryState state, int amount, IMigrationAnalytics analytics)
    {
        const string money = Constants.Currencies.Money;
        state.SetAmount(money, state.GetAmount(money) + amount);
        analytics.RegisterRefund(money, (int)state.GetAmount(money), amount);
    }
}

/// <summary>Buffer for analytics of a migration: reports are sent only after the migration has succeeded.</summary>
internal sealed class HeldReports : IMigrationAnalytics
{
    private readonly List<Action<IMigrationAnalytics>> held = [];

    public void Send(IMigrationAnalytics analytics) => held.ForEach(report => report(analytics));

    public void RegisterItemMigration(IEnumerable<MigrationReportData> items) => held.Add(analytics => analytics.RegisterItemMigration(items));
    public void RegisterPowerAdjustment(PowerAdjustmentReportData item) => held.Add(analytics => analytics.RegisterPowerAdjustment(item));
    public void RegisterRefund(string itemId, int balance, int refund) => held.Add(analytics => analytics.RegisterRefund(itemId, balance, refund));
    public void RegisterPowerReducedFix(int levelBefore, int levelAfter) => held.Add(analytics => analytics.RegisterPowerReducedFix(levelBefore, levelAfter));
}
