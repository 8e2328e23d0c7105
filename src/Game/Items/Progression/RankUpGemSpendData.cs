namespace Farshot.Game.Items.Progression;

public sealed class RankUpGemSpendData
{
    /// <summary>Gems spent on stars and not refunded yet.</summary>
    public long TotalGemsSpent { get; set; }
}
