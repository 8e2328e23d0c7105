using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;

namespace Farshot.Game.Items.Rewards.Tables;

/// <summary>Draws the contents of chests and offers from their reward tables.</summary>
public sealed class RewardRoller(RandomSource random, FormulaCalculator formulas, RandomItems equipment, ItemsManager items)
{
    private const double GateTolerance = 0.1;
    private const int MostDraws = 1000;

    /// <summary>The parts of a table that apply to the player at the moment, for drawing and for calculating the odds.</summary>
    public IEnumerable<CurrenciesReward> GetParts(RewardTable? table) =>
        from entry in table ?? []
        where string.IsNullOrEmpty(entry.Key) || Math.Abs(formulas.GetValue(entry.Key) - 1) < GateTolerance
        from part in entry.Value
        select part;

    /// <summary>Draws from a table and merges equal items. Empty when the table is missing or has no part for the player's level.</summary>
    /// <param name="owner">The owner of the table, for the log.</param>
    /// <param name="guaranteed">The rarity that at least one of the cards has, if the table contains it.</param>
    public IReadOnlyList<ItemReward> Roll(RewardTable? table, string owner, RarityType guaranteed = RarityType.Unknown)
    {
        OrderedDictionary<InventoryType, double> drawn = [];
        var isOwed = guaranteed is not RarityType.Unknown;
        foreach (var part in GetParts(table))
        {
            var left = part.TypeWeights.ToList();
            for (var draws = CountDraws(part, owner); draws > 0 && left.Count > 0; draws--)
            {
                var owed = isOwed ? left.FindAll(type => items.GetRarity(type.Key) == guaranteed && type.Value.Key > 0) : [];
                if (random.PickByWeight(owed.Count > 0 ? owed : left, static type => type.Value.Key) is not { } type)
                {
                    Log.Error($"All weights in a part of {owner} are zero");
                    break;
                }
                isOwed &= owed.Count == 0;
                var item = type.Key.IsKind ? equipment.Draw(type.Key) : type.Key;
                drawn[item] = drawn.GetValueOrDefault(item) + formulas.GetPayment(type.Value.Value);
                if (part.ShouldBeUnique && !type.Key.IsKind) left.Remove(type);
            }
        }
        if (drawn.Count == 0) Log.Error($"{owner} is empty");
        return [.. drawn.Select(Settle).OfType<ItemReward>()];
    }

    private int CountDraws(CurrenciesReward part, string owner)
    {
        var draws = random.PickByWeight(part.UniqueQuantityWeights, static count => count.Value)?.Value ?? 0;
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
