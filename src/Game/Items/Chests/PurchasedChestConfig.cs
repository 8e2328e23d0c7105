namespace Farshot.Game.Items.Chests;

/// <summary>A chest type that is bought. It guarantees a card of its best rarity after a number of chests without one.</summary>
public sealed record PurchasedChestConfig : CaseConfig
{
    /// <summary>Number of chests without the best rarity after which the next one contains it; 0 for no guarantee.</summary>
    public int GuaranteedBestRarityFrequency { get; init; }
}
