/*
 * Turns inventory events and upgrade calls into analytics events. Initialize subscribes to the
 * inventory, which then drives the reports of transactions and unlocked items, while level, star
 * and refund reports come from callers through IEquipmentAnalytics. Those three share Send, which
 * puts the common equipment properties before the specific ones.
 */
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Publisher;

namespace Farshot.Game.Items.Inventory;

/// <summary>Analytics of the inventory: reports every change of what the player owns, and the upgrades of equipment.</summary>
public sealed class EquipmentAnalytics(InventoryManager inventory, AnalyticsManager analytics) : IEquipmentAnalytics, IInitialize
{
    /// <summary>
    /// Call it once: the handlers are never removed, so a second call would report each change
    /// twice.
    /// </summary>
    public void Initialize()
    {
        inventory.OnStateChanged += change => analytics.RegisterItemTransaction(change.Id, change.Balance, change.Delta, change.Payload);
        inventory.OnEquipmentUnlocked += HandleUnlocked;
    }

    public void RegisterLevelUpAnalyticsEvent(IEquipmentReadonly item, int cost, bool isForAd, string rarity) =>
        Send("eq.upgrade_level", item, isForAd, rarity, ("cost", cost));

    public void RegisterRankUpAnalyticsEvent(IEquipmentReadonly item, int cardCost, int cardBalance, bool isForAd, string rarity, int gemCost,
        long gemBalance) =>
        Send("eq.upgrade_star", item, isForAd, rarity, ("shard_cost", cardCost), ("shard_balance", cardBalance), ("gem_cost", gemCost),
            ("gem_balance", gemBalance));

    /// <summary>
    /// The item's own level is read at the time of the call, so the level before the reset has to
    /// be passed separately.
    /// </summary>
    public void RegisterLevelUpRefundAnalyticsEvent(IEquipmentReadonly item, int refund, int levelBefore, string rarity) =>
        Send("eq.level_up_refund", item, isForAd: false, rarity, ("cost", refund), ("level_reset_from", levelBefore));

    public void RegisterItemUnlockedAnalyticsEvent(IEquipmentReadonly item, int cardBalance, long gemBalance, string placement, string subPlacement)
    {
        // Built apart from Send, because an unlock carries a placement but neither a rarity nor
        // the ad flag.
        List<(string, object)> properties =
        [
            ("eq_id", item.Id), ("eq_type", $"{item.SlotType}"), ("eq_stars", item.Stars), ("eq_levels", item.Level),
            ("shard_balance", cardBalance), ("gem_balance", gemBalance), ("placement", AnalyticsManager.PlacementOf(placement)),
        ];
        // Left out when empty, so the property is present only if there is a value.
        if (subPlacement.Length > 0) properties.Add(("sub_placement", subPlacement));
        analytics.Send("eq.item_unlocked", [.. properties]);
    }

    /// <summary>
    /// SuppressAnalytics silences only this unlock event; the handler for balance changes passes
    /// its payload on without checking it. A missing placement becomes an empty string.
    /// </summary>
    private void HandleUnlocked(IEquipmentReadonly item, TransactionPayload payload)
    {
        if (!payload.SuppressAnalytics)
            RegisterItemUnlockedAnalyticsEvent(item, item.Amount, inventory.GetItemAmount(Constants.Currencies.Gems), payload.Placement ?? "",
                payload.SubPlacement);
    }

    private void Send(string name, IEquipmentReadonly item, bool isForAd, string rarity, params ReadOnlySpan<(string, object)> properties) => analytics.Send(
        name,
        [
            ("eq_id", item.Id), ("eq_type", $"{item.SlotType}"), ("eq_levels", item.Level), ("eq_stars", item.Stars), ("is_ad_upgrade", isForAd),
            ("eq_rarity", rarity), .. properties,
        ]);
}
