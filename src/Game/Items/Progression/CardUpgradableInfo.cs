using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Items.Progression;

/// <summary>Upgrade curves of one item: its characteristics on the first level and their growth.</summary>
/// <param name="characteristics">The values on the first level of an uncommon item, by their names in <see cref="Constants.Characteristics"/>.</param>
public sealed class CardUpgradableInfo(ItemProgression progression, IReadOnlyDictionary<string, int> characteristics)
{
    public IReadOnlyDictionary<string, int> Characteristics => characteristics;
    public int MaxLevel => progression.MaxLevel;
    public int MaxStars => progression.MaxStars;

    /// <summary>The value of a characteristic on a level, without stars.</summary>
    public int GetValue(string characteristic, int level, RarityType rarity)
    {
        if (characteristics.TryGetValue(characteristic, out var value)) return progression.Grow(characteristic, value, level, rarity);
        Log.Warning($"Characteristic {characteristic} does not exist");
        return 0;
    }

    /// <summary>The price in money from a level to the next.</summary>
    public int GetMoneyUpgradePrice(int level, RarityType rarity) => progression.LevelPrice(level, rarity);

    /// <summary>The total price of all levels up to this one.</summary>
    public int GetTotalMoneyPaidToReach(int level, RarityType rarity)
    {
        var paid = 0;
        for (var below = 1; below < level; below++) paid += GetMoneyUpgradePrice(below, rarity);
        return paid;
    }

    /// <summary>The highest level of an item with this number of stars.</summary>
    public int GetEffectiveMaxLevel(int stars) => progression.GetEffectiveMaxLevel(stars);

    /// <summary>Whether the next level requires another star first.</summary>
    public bool IsAtStarLevelCap(int level, int stars) => progression.IsAtStarLevelCap(level, stars);
}
