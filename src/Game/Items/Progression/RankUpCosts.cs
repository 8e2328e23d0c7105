using Farshot.Game.Core;

namespace Farshot.Game.Items.Progression;

/// <summary>Price table of the stars: a row for each rarity, indexed by the number of stars that the item already has.</summary>
public sealed record RankUpCosts
{
    public IReadOnlyDictionary<RarityType, IReadOnlyList<int>> CostByRarity { get; init; } = new Dictionary<RarityType, IReadOnlyList<int>>();

    internal static RankUpCosts ForAll(params IReadOnlyList<int> costs) => new()
    {
        CostByRarity = new Dictionary<RarityType, IReadOnlyList<int>>
        {
            [RarityType.Uncommon] = costs,
            [RarityType.Rare] = costs,
            [RarityType.Epic] = costs,
        },
    };
}
