namespace Farshot.Game.Publisher;

/// <summary>Reports what a save migration has changed in the inventory.</summary>
public interface IMigrationAnalytics
{
    void RegisterItemMigration(IEnumerable<MigrationReportData> items);

    void RegisterPowerAdjustment(PowerAdjustmentReportData item);

    void RegisterRefund(string itemId, int balance, int refund);

    void RegisterPowerReducedFix(int levelBefore, int levelAfter);
}
