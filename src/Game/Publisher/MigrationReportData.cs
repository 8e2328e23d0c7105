namespace Farshot.Game.Publisher;

/// <summary>What became of one item when the equipment was put in a new order; filled bit by bit.</summary>
public sealed class MigrationReportData
{
    public string RemovedItem { get; set; } = "";
    public int RemovedItemLevel { get; set; }
    public string ItemRarity { get; set; } = "";
    public string ItemType { get; set; } = "";

    /// <summary>Another item took its place.</summary>
    public bool IsSwapped { get; set; }
    public bool IsTopItem { get; set; }
    public string TargetItem { get; set; } = "";
    public int TargetItemLevel { get; set; }
    public int NewTargetItemPowerLevel { get; set; }
    public int NewTargetItemStarLevel { get; set; }

    public int MoneyAmountRefunded { get; set; }
    public int ShardAmountRefunded { get; set; }
}
