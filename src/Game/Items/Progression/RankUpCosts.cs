using Farshot.Game.Core;

namespace Farshot.Game.Items.Progression;

/// <summary>What the next star costs: for each rarity a row with a place for each star that an item has already.</summary>
public sealed class RankUpCosts
{
    public Dictionary<RarityType, int[]> CostByRarity { get; set; } = [];

    internal static RankUpCosts ForAll(params int[] costs) =>
        new() { CostByRarity = { [RarityType.Uncommon] = costs, [RarityType.Rare] = costs, [RarityType.Epic] = costs } };
}
