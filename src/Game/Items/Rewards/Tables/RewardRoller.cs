using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;

namespace Farshot.Game.Items.Rewards.Tables;

/// <summary>Draws the contents of chests and offers from their reward tables.</summary>
public sealed class RewardRoller(RandomSource random, FormulaCalculator formulas, RandomItems equipment, ItemsManager items)
{
    /// <summary>Beginning of all log lines that can explain an empty chest.</summary>
    internal const string EmptyChest = "[DVN-963] Empty Chest Bug | ";

    private const double GateTolerance = 0.1;
    private const int MostDraws = 1000;

    /// <summary>The parts of a table that apply to the player at the moment, for drawing and for calculating the odds.</summary>
    /// <param name="isDrawn">Reports the parts that are left out.</param>
    public IEnumerable<CurrenciesReward> GetParts(RewardTable? table, bool isDrawn = false)
    {
        foreach (var (gate, parts) in table ?? [])
        {
            var value = string.IsNullOrEmpty(gate) ? 1 : formulas.GetValue(gate);
            if (Math.Abs(value - 1) < GateTolerance)
            {
                foreach (var part in parts) yield return part;
            }
            else if (isDrawn) Log.Warning(FormattableString.Invariant($"{EmptyChest}Gate SKIPPED formula='{gate}' computed={value:F4}"));
        }
    }

    /// <summary>Draws from a table and merges equal items. Empty when the table is missing or has no part for the player's level.</summary>
    /// <param name="owner">The owner of the table, for the log.</param>
    /// <param name="guaranteed">The rarity that at least one of the cards has, if the table contains it.</param>
    public IReadOnlyList<ItemReward> Roll(RewardTable? table, string owner, RarityType guaranteed = RarityType.Unknown)
    {
        OrderedDictionary<InventoryType, double> drawn = [];
        var isOwed = guaranteed is not RarityType.Unknown;
        foreach (var part in GetParts(table, isDrawn: true))
        {
            var left = part.TypeWeights.ToList();
            for (var draws = CountDraws(part, owner); draws > 0 && left.Count > 0; draws--)
            {
                var owed = isOwed ? left.FindAll(type => items.GetRarity(type.Key) == guaranteed && type.Value.Key > 0) : [];
                if (random.PickByWeight(owed.Count > 0 ? owed : left, static type => type.Value.Key) is not { } type)
                {
                    var weights = left.Sum(static type => type.Value.Key);
                    Log.Error(FormattableString.Invariant($"{EmptyChest}GetSlotValue NULL allWeights={weights:F4} typeWeightsLength={left.Count}"));
                    continue;
                }
                isOwed &= owed.Count == 0;
                var item = type.Key.IsKind ? equipment.Draw(type.Key) : type.Key;
                drawn[item] = drawn.GetValueOrDefault(item) + formulas.GetPayment(type.Value.Value);
                if (part.ShouldBeUnique && !type.Key.IsKind) left.Remove(type);
            }
        }
        return [.. drawn.Select(Settle).OfType<ItemReward>()];
    }

    private int CountDraws(CurrenciesReward part, string owner)
    {
        var draws = random.PickByWeight(part.UniqueQuantityWeights, static count => count.Value)?.Value ?? 0;
        if (draws == 0)
            Log.Warning($"{EmptyChest}Slots ZERO weightsLength={part.UniqueQuantityWeights.Count} typeWeightsLength={part.TypeWeights.Count}");
        if (draws > MostDraws) Log.Error($"A part of {owner} asks for {draws} draws; {MostDraws} are made");
        return Math.Min(draws, MostDraws);
    }

    private ItemReward? Settle(KeyValuePair<InventoryType, double> drawn)
    {
        if (items.GetItemId(drawn.Key) is { } id) return new(id, (int)Math.Min(Math.Round(drawn.Value), int.MaxValue));
        Log.Error($"A table of rewards contains the item number {drawn.Key}, which the catalogue does not have");
        return null;
    }
}
