using Farshot.Game.Core;

namespace Farshot.Game.Items.Progression;

/// <summary>Price table of the stars: a row for each rarity, indexed by the number of stars that the item already has.</summary>
public sealed class RankUpCosts
{
    public Dictionary<RarityType, int[]> CostByRarity { get; set; } = [];

    internal static RankUpCosts ForAll(params int[] costs) =>
        new() { CostByRarity = { [RarityType.Uncommon] = costs, [RarityType.Rare] = costs, [RarityType.Epic] = costs } };
}
