using Farshot.Game.Core;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Items.Migration;

/// <summary>
/// Strength of equipment by earlier rules, and the strength intended for a player's level. Uses decimal arithmetic: results are
/// rounded to whole numbers, and ties must be resolved as before.
/// </summary>
public static class OldPower
{
    public const int MaxLevel = 100;
    public const int MaxStars = 5;

    private static readonly float[] StarMultipliers = [1, 1.15f, 1.3f, 1.5f, 1.7f, 2];

    private static readonly (int EndLevel, decimal Multiplier)[] LevelScales =
    [
        (2, 1.1m), (4, 1.095m), (6, 1.09m), (9, 1.085m), (12, 1.08m), (15, 1.075m), (19, 1.07m), (24, 1.065m), (29, 1.06m), (35, 1.055m),
        (42, 1.05m), (51, 1.045m), (63, 1.04m), (78, 1.035m), (100, 1.03m), (99999999, 1.025m),
    ];

    private static readonly (int Level, int Power, decimal Multiplier)[] KeyLevels =
    [
        (1, 200, 1.07m), (6, 279, 1.065m), (11, 381, 1.06m), (16, 507, 1.055m), (22, 696, 1.05m), (28, 928, 1.045m), (35, 1258, 1.04m),
        (42, 1647, 1.035m), (51, 2234, 1.03m), (61, 2987, 1.025m), (84, 5244, 1.02m), (116, 9834, 1.015m), (151, 16481, 1.01m),
    ];

    /// <summary>The bonus levels of a rarity.</summary>
    public static int GetRarityBonus(RarityType rarity) => rarity switch
    {
        RarityType.Rare => 6,
        RarityType.Epic => 13,
        _ => 0,
    };

    /// <summary>The power of an item; 0 for more stars than the old rules allowed.</summary>
    public static int CalculateItemPower(IEquipmentReadonly item, OldItems.BaseStatValues row)
    {
        if (item.Stars is < 0 or > MaxStars) return 0;
        var multiplier = GetLevelScaleMultiplier(item.Level + GetRarityBonus(row.Rarity), LevelScales);
        return Round(ValueOf(row.Damage) + 0.2m * ValueOf(row.Health));

        int ValueOf(int value) => (int)(Round(value * multiplier) * StarMultipliers[item.Stars]);
    }

    /// <summary>The power of the player's best equipment, with the average of all weapons.</summary>
    public static int ComputeBestLoadoutPower(IEnumerable<IEquipmentReadonly> items)
    {
        var best = items.Where(static item => OldItems.All.Items.ContainsKey(item.Id))
            .Select(static item => (OldItems.All.Items[item.Id].Slot, Power: CalculateItemPower(item, OldItems.All.Items[item.Id])))
            .GroupBy(static item => item.Slot, static (slot, all) => (Slot: slot, Power: all.Max(static item => item.Power)));
        return Together(best);
    }

    /// <summary>The total power: weapons count with their average, everything else in full.</summary>
    public static int Together(IEnumerable<(EquipmentSlotType Slot, int Power)> worn)
    {
        var kinds = worn.ToLookup(static item => item.Slot is EquipmentSlotType.Axe or EquipmentSlotType.Bow or EquipmentSlotType.Spear,
            static item => item.Power);
        return kinds[false].Sum() + (kinds[true].Any() ? kinds[true].Sum() / kinds[true].Count() : 0);
    }

    /// <summary>The power intended for a player of a level.</summary>
    public static int GetTargetPowerForLevel(int level)
    {
        if (level < 1) level = 1;
        var (start, power, multiplier) = KeyLevels.Last(key => key.Level <= level);
        for (; start < level; start++) power = Round(Math.Min(power * multiplier, int.MaxValue));
        return power;
    }

    /// <summary>The product of the growth factors of all levels; each segment has its own factor.</summary>
    public static decimal GetLevelScaleMultiplier(int level, IEnumerable<(int EndLevel, decimal Multiplier)> segments)
    {
        var (result, start) = (1m, 1);
        foreach (var (end, multiplier) in segments)
        {
            if (start >= level) break;
            for (var steps = Math.Min(level, end) - start; steps > 0; steps--) result *= multiplier;
            start = end;
        }
        return result;
    }

    public static int Round(decimal value) => (int)Math.Round(value, MidpointRounding.AwayFromZero);
}
