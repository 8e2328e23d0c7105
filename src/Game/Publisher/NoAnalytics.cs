using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Publisher;

/// <summary>Reports nothing to anybody.</summary>
public sealed class NoAnalytics : IEquipmentAnalytics, IMigrationAnalytics, IFeaturePreviewAnalytics
{
    public void RegisterLevelUpAnalyticsEvent(IEquipmentReadonly item, int cost, bool isForAd, string rarity) { }
    public void RegisterRankUpAnalyticsEvent(IEquipmentReadonly item, int cardCost, int cardBalance, bool isForAd, string rarity, int gemCost, long gemBalance) { }
    public void RegisterLevelUpRefundAnalyticsEvent(IEquipmentReadonly item, int refund, int levelBefore, string rarity) { }
    public void RegisterItemUnlockedAnalyticsEvent(IEquipmentReadonly item, int cardBalance, long gemBalance, string placement, string subPlacement) { }
    public void RegisterItemMigration(IEnumerable<MigrationReportData> items) { }
    public void RegisterPowerAdjustment(PowerAdjustmentReportData item) { }
    public void RegisterRefund(string itemId, int balance, int refund) { }
    public void RegisterPowerReducedFix(int levelBefore, int levelAfter) { }
    public void SendEventUnlock(string eventName) { }
}
