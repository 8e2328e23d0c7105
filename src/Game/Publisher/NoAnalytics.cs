/*
 * Fulfils both analytics interfaces with empty methods, so code that reports migrations, refunds
 * or event unlocks can run unchanged while nothing is recorded.
 */
namespace Farshot.Game.Publisher;

/// <summary>Reports nothing to anybody.</summary>
public sealed class NoAnalytics : IMigrationAnalytics, IFeaturePreviewAnalytics
{
    public void RegisterItemMigration(IEnumerable<MigrationReportData> items) { }
    public void RegisterPowerAdjustment(PowerAdjustmentReportData item) { }
    public void RegisterRefund(string itemId, int balance, int refund) { }
    public void RegisterPowerReducedFix(int levelBefore, int levelAfter) { }
    public void SendEventUnlock(string eventName) { }
}
