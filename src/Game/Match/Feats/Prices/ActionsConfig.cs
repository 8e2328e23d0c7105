using Farshot.Engine;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats.Prices;

/// <summary>What feats pay, and which of them count.</summary>
public sealed class ActionsConfig
{
    public IReadOnlyList<ActionConfig> Actions { get; set; } = [];

    /// <summary>The prices by their feats, in the order of the list. What names no feat is left out.</summary>
    public IReadOnlyDictionary<ActionFeat, ActionConfig> GetActionIncomes()
    {
        Dictionary<string, ActionFeat> names = Enum.GetValues<ActionFeat>().ToDictionary(static feat => $"{feat}"); // numbers are no names
        OrderedDictionary<ActionFeat, ActionConfig> incomes = [];
        foreach (var action in Actions)
        {
            if (!names.TryGetValue(action.ActionName ?? "", out var feat))
            {
                var problem = $"ActionsConfig: Invalid ActionFeat - {action.ActionName}";
                if (action.Enabled) Log.Warning(problem);
                else Log.Info(problem); // nobody misses it
            }
            else if (!incomes.TryAdd(feat, action)) Log.Warning($"ActionsConfig: {feat} is priced twice; the first price counts");
        }
        return incomes;
    }
}
