using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Match.Feats;

/// <summary>Definition of a feat: rarity and conditions. The conditions are evaluated in order until one fails.</summary>
public sealed record ActionFeatData(ActionFeat ActionFeatName, ActionEpicLevel EpicLevel, params ActionRequirement[] Requirements)
{
    public Picture? Icon => IconTable.FindFeat($"{ActionFeatName}");

    /// <summary>Whether the last shot achieved the feat. A feat without conditions is never achieved.</summary>
    public bool IsRequirementMet(ActionGameStatistics statistics) =>
        Requirements.Length > 0 && Array.TrueForAll(Requirements, requirement => requirement.IsFulfilled(statistics));
}
