using Farshot.Game.Config.Remote;
using Farshot.Game.Core;

namespace Farshot.Game.Items.Progression;

/// <summary>
/// Formulas of the items' growth and prices by level and stars. Uses decimal arithmetic throughout: prices and strengths are rounded,
/// and the smallest difference can change the result.
/// </summary>
public sealed class ItemProgression(RemoteConfigsManager settings)
{
    private const int PriceStep = 5;

    // The results of each curve, from the first level on: the armory asks for hundreds of levels.
    private readonly Dictionary<IReadOnlyList<LevelSegment>, List<decimal>> scales = [];

    private ItemsRemoteConfig Items => settings.Get<ItemsRemoteConfig>();
    private GlobalItemConfig Global => settings.Get<GlobalItemConfig>();

    public int MaxLevel => Items.MaxUpgradeLevel;

    /// <summary>The highest number of stars that have a price.</summary>
    public int MaxStars => Math.Clamp(Items.MaxStars, 0, Items.CostsForRankUp.CostByRarity.Values.Select(static row => row.Count).DefaultIfEmpty(0).Min());

    /// <summary>The highest level of an item with this number of stars.</summary>
    public int GetEffectiveMaxLevel(int stars)
    {
        var caps = Global.LevelCapByStars;
        return Global.IsLevelCapByStarsEnabled && caps.Count > 0 ? Math.Min(MaxLevel, caps[Math.Clamp(stars, 0, caps.Count - 1)]) : MaxLevel;
    }

    /// <summary>Whether the next level requires another star first.</summary>
    public bool IsAtStarLevelCap(int level, int stars) => Global.IsLevelCapByStarsEnabled && stars < MaxStars && level >= GetEffectiveMaxLevel(stars);

    /// <summary>The value of a characteristic on a level, calculated from its first value.</summary>
    public int Grow(string characteristic, int value, int level, RarityType rarity)
    {
        var curve = characteristic.Contains(Constants.Characteristics.Health, StringComparison.Ordinal)
            ? Items.LevelScalingDataForHp : Items.LevelScalingDataForDamage;
        var grown = Round(value * GetLevelScaleMultiplier(level + Items.RarityLevelAdjustments.GetValueOrDefault(rarity), curve));
        return characteristic switch
        {
            Constants.Characteristics.Accuracy => Math.Clamp(grown, 0, Constants.Characteristics.MaxAccuracy),
            Constants.Characteristics.SkillChance => Math.Clamp(grown, 0, Constants.Characteristics.MaxSkillChance),
            _ => grown,
        };
    }

    /// <summary>The price in money from a level to the next.</summary>
    public int LevelPrice(int level, RarityType rarity)
    {
        var price = Items.InitialLevelUpSCCost * GetLevelScaleMultiplier(level + Items.LevelAdjustmentsForLevelUp.GetValueOrDefault(rarity),
            Items.SoftCurrencyCostLevelScaleData);
        return RoundToPrice(price);
    }

    /// <summary>Strength multiplier for a number of stars.</summary>
    public float StarMultiplier(int stars)
    {
        var multipliers = Global.StarScalingMultiplier;
        return multipliers.Count == 0 ? 1 : multipliers[Math.Clamp(stars, 0, multipliers.Count - 1)];
    }

    /// <summary>The number of cards for the next star; 0 after the last one, and more than a player can have where no price is set.</summary>
    public int CardPrice(int stars, RarityType rarity) =>
        !Items.CostsForRankUp.CostByRarity.TryGetValue(rarity, out var prices) ? int.MaxValue : stars < prices.Count ? prices[Math.Max(0, stars)] : 0;

    /// <summary>The number of gems for the next star; 0 while stars cost only cards.</summary>
    public int GemPrice(int stars, RarityType rarity) =>
        Items.IsGemCostEnabled && Items.GemCostsForRankUp.CostByRarity.TryGetValue(rarity, out var prices) && stars < prices.Count
            ? prices[Math.Max(0, stars)] : 0;

    /// <summary>Combines damage and health into one number.</summary>
    public int CombatPower(int damage, int health) => Round(damage * Items.DamagePowerMultiplier + health * Items.HealthPowerMultiplier);

    /// <summary>Rounds prices and refunds to multiples of 5.</summary>
    public static int RoundToPrice(decimal amount) => Round(Round(amount / PriceStep) * (decimal)PriceStep);

    /// <summary>The product of the growth factors of all levels up to this one; levels beyond the last segment add nothing.</summary>
    private decimal GetLevelScaleMultiplier(int level, IReadOnlyList<LevelSegment> curve)
    {
        if (!scales.TryGetValue(curve, out var known)) scales.Add(curve, known = [1]);
        while (known.Count < level && curve.FirstOrDefault(segment => segment.EndLevel > known.Count) is { } next) known.Add(known[^1] * next.Multiplier);
        return known[Math.Clamp(level, 1, known.Count) - 1];
    }

    private static int Round(decimal number) => (int)Math.Clamp(Math.Round(number, MidpointRounding.AwayFromZero), int.MinValue, int.MaxValue);
}
