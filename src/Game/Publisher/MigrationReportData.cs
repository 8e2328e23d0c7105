namespace Farshot.Game.Publisher;

/// <summary>Analytics record of one item in the equipment migration; filled step by step.</summary>
public sealed class MigrationReportData
{
    public string RemovedItem { get; set; } = "";
    public int RemovedItemLevel { get; set; }
    public string ItemRarity { get; set; } = "";
    public string ItemType { get; set; } = "";

    /// <summary>The item was replaced by another one.</summary>
    public bool IsSwapped { get; set; }
    public bool IsTopItem { get; set; }
    public string TargetItem { get; set; } = "";
    public int TargetItemLevel { get; set; }
    public int NewTargetItemPowerLevel { get; set; }
    public int NewTargetItemStarLevel { get; set; }

    public int MoneyAmountRefunded { get; set; }
    public int ShardAmountRefunded { get; set; }
}
