namespace Farshot.Game.Items.Progression;

public sealed class RankUpGemSpendData
{
    /// <summary>The gems that stars have cost and that have not been given back.</summary>
    public long TotalGemsSpent { get; set; }
}
