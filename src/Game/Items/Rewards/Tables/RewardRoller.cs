using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Formulas;

namespace Farshot.Game.Items.Rewards.Tables;

/// <summary>Draws what a chest or an offer holds this time.</summary>
public sealed class RewardRoller(RandomSource random, FormulaCalculator formulas, RandomItems equipment, ItemsManager items)
{
    private const double GateTolerance = 0.1;
    private const int MostDraws = 1000;

    /// <summary>What was drawn, each thing once. Nothing when the table is missing or pays nobody at this level.</summary>
    /// <param name="owner">Whose table it is, for the log.</param>
    public IReadOnlyList<ItemReward> Roll(RewardTable? table, string owner)
    {
        OrderedDictionary<InventoryType, double> drawn = [];
        foreach (var (gate, parts) in table ?? [])
        {
            if (!string.IsNullOrEmpty(gate) && Math.Abs(formulas.GetValue(gate) - 1) >= GateTolerance) continue;
            foreach (var part in parts) Draw(part, drawn, owner);
        }
        if (drawn.Count == 0) Log.Error($"There is nothing in {owner}");
        return [.. drawn.Select(Settle).OfType<ItemReward>()];
    }

    private void Draw(CurrenciesReward part, OrderedDictionary<InventoryType, double> drawn, string owner)
    {
        var draws = random.PickByWeight(part.UniqueQuantityWeights, static count => count.Value)?.Value ?? 0;
        if (draws > MostDraws)
        {
            Log.Error($"A part of {owner} asks for {draws} draws; {MostDraws} are made");
            draws = MostDraws;
        }
        var left = part.TypeWeights.ToList();
        for (; draws > 0 && left.Count > 0; draws--)
        {
            if (random.PickByWeight(left, static type => type.Value.Key) is not { } type)
            {
                Log.Error($"Nothing in a part of {owner} has any weight");
                return;
            }
            var item = type.Key.IsKind ? equipment.Draw(type.Key) : type.Key;
            drawn[item] = drawn.GetValueOrDefault(item) + formulas.GetPayment(type.Value.Value);
            if (part.ShouldBeUnique && !type.Key.IsKind) left.Remove(type);
        }
    }

    private ItemReward? Settle(KeyValuePair<InventoryType, double> drawn)
    {
        if (items.GetItemId(drawn.Key) is { } id) return new(id, (int)Math.Min(Math.Round(drawn.Value), int.MaxValue));
        Log.Error($"A table of rewards names the item {drawn.Key}, which nobody knows");
        return null;
    }
}
