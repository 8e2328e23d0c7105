using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats.Prices;

/// <summary>Price list of feats; also determines which of them count.</summary>
public sealed record ActionsConfig
{
    public IReadOnlyList<ActionConfig> Actions { get; init; } = [];

    /// <summary>The prices by feat, in the order of the list. Entries with unknown names are skipped.</summary>
    public IReadOnlyDictionary<ActionFeat, ActionConfig> GetActionIncomes()
    {
        Dictionary<string, ActionFeat> names = Enum.GetValues<ActionFeat>().ToDictionary(static feat => $"{feat}"); // numbers are not accepted as names
        OrderedDictionary<ActionFeat, ActionConfig> incomes = [];
        foreach (var action in Actions)
        {
            if (!names.TryGetValue(action.ActionName ?? "", out var feat)) Log.Warning($"ActionsConfig: Invalid ActionFeat - {action.ActionName}");
            else if (!incomes.TryAdd(feat, action)) Log.Warning($"ActionsConfig: {feat} is priced twice; the first price counts");
        }
        return incomes;
    }
}
