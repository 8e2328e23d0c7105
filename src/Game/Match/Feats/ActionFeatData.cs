using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Feats;

/// <summary>One feat: how rare it is, and what it takes. The conditions are asked in their order until one fails.</summary>
public sealed record ActionFeatData(ActionFeat ActionFeatName, ActionEpicLevel EpicLevel, params ActionRequirement[] Requirements)
{
    public Picture? Icon => IconTable.FindFeat($"{ActionFeatName}");

    /// <summary>Whether the last shot was such a feat. One without conditions is never achieved.</summary>
    public bool IsRequirementMet(ActionGameStatistics statistics) =>
        Requirements.Length > 0 && Array.TrueForAll(Requirements, requirement => requirement.IsFulfilled(statistics));
}
