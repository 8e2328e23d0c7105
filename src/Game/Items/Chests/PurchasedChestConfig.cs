namespace Farshot.Game.Items.Chests;

/// <summary>A chest that is bought. It guarantees a card of its best rarity after a number of chests without one.</summary>
public sealed record PurchasedChestConfig : CaseConfig
{
    /// <summary>After so many chests without the best rarity, the next one holds it; 0 for no guarantee.</summary>
    public int GuaranteedBestRarityFrequency { get; init; }
}
