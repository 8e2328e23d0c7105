using Farshot.Engine;

namespace Farshot.Game.Publisher;

/// <summary>Queues the reports of save migrations, which run before analytics are available, until the game has started.</summary>
public sealed class MigrationAnalytics(Lazy<AnalyticsManager> analytics) : IMigrationAnalytics, IInitialize
{
    private readonly List<Action<AnalyticsManager>> waiting = [];
    private bool isStarted;

    public void Initialize()
    {
        isStarted = true;
        foreach (var report in waiting) report(analytics.Value);
        waiting.Clear();
    }

    public void RegisterItemMigration(IEnumerable<MigrationReportData> items)
    {
        foreach (var item in items)
        {
            Report(to => to.Send(
                "item_swapped",
                ("is_top_item", item.IsTopItem),
                ("item_type", item.ItemType),
                ("item_rarity", item.ItemRarity),
                ("removed_item", item.RemovedItem),
                ("removed_item_level", item.RemovedItemLevel),
                ("target_item", item.TargetItem),
                ("target_item_level", item.TargetItemLevel),
                ("new_target_item_power_level", item.NewTargetItemPowerLevel),
                ("new_target_item_star_level", item.NewTargetItemStarLevel),
                ("is_swapped", item.IsSwapped),
                ("money_amount_refunded", item.MoneyAmountRefunded),
                ("shard_amount_refunded", item.ShardAmountRefunded)));
        }
    }

    public void RegisterPowerAdjustment(PowerAdjustmentReportData item) => Report(to => to.Send(
        "equipment_power_adjusted",
        ("eq_id", item.ItemId),
        ("item_type", item.ItemType),
        ("item_rarity", item.ItemRarity),
        ("previous_item_power_level", item.PreviousItemPowerLevel),
        ("previous_item_star_level", item.PreviousItemStarLevel),
        ("new_item_power_level", item.NewItemPowerLevel),
        ("new_item_star_level", item.NewItemStarLevel),
        ("previous_user_power", item.PreviousUserPower),
        ("new_user_power", item.NewUserPower)));

    public void RegisterRefund(string itemId, int balance, int refund) => Report(to => to.RegisterItemTransaction(itemId, balance, refund, new(Placements.Refund)));

    public void RegisterPowerReducedFix(int levelBefore, int levelAfter) =>
        Report(to => to.Send("power_reduced_fix", ("level_before", levelBefore), ("level_after", levelAfter)));

    private void Report(Action<AnalyticsManager> report)
    {
        if (isStarted) report(analytics.Value);
        else waiting.Add(report);
    }
}
