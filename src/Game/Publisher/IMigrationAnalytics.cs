namespace Farshot.Game.Publisher;

/// <summary>Reports what a new version of the game has changed in a player's holdings.</summary>
public interface IMigrationAnalytics
{
    void RegisterItemMigration(IEnumerable<MigrationReportData> items);

    void RegisterPowerAdjustment(PowerAdjustmentReportData item);

    void RegisterRefund(string itemId, int balance, int refund);

    void RegisterPowerReducedFix(int levelBefore, int levelAfter);
}
