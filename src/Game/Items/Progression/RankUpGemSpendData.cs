namespace Farshot.Game.Items.Progression;

/// <summary>Save data for the refund of gems that were spent on stars.</summary>
public sealed class RankUpGemSpendData
{
    /// <summary>Gems spent on stars and not refunded yet.</summary>
    public long TotalGemsSpent { get; set; }
}
