/*
 * Declares the reports for paid or ad-funded level and star upgrades and for level refunds, with
 * costs and balances supplied by the caller.
 */
namespace Farshot.Game.Items.Inventory;

/// <summary>Analytics of equipment.</summary>
public interface IEquipmentAnalytics
{
    void RegisterLevelUpAnalyticsEvent(IEquipmentReadonly item, int cost, bool isForAd, string rarity);

    void RegisterRankUpAnalyticsEvent(IEquipmentReadonly item, int cardCost, int cardBalance, bool isForAd, string rarity, int gemCost, long gemBalance);

    void RegisterLevelUpRefundAnalyticsEvent(IEquipmentReadonly item, int refund, int levelBefore, string rarity);
}
