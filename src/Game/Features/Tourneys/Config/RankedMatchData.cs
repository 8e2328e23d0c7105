using Farshot.Game.Core.Attributes;
using Farshot.Game.Quests;

namespace Farshot.Game.Features.Tourneys.Config;

/// <summary>Authored data of a tourney, under the statics tag: its id and the condition that unlocks it. Stages hold the rest.</summary>
public sealed class RankedMatchData : Attributable
{
    public RankedMatchData(string id, Condition unlock, params IReadOnlyList<RankedStageData> stages)
    {
        StageDatas = stages;
        Attributes.AddAttribute<StaticsTag>(new IdAttribute(id));
        Attributes.AddAttribute<StaticsTag>(new ConditionAttribute(unlock));
    }

    public IReadOnlyList<RankedStageData> StageDatas { get; }

    /// <summary>Read it only after the tourney's service has initialized it.</summary>
    public Condition UnlockCondition => Attributes.GetAttribute<StaticsTag, ConditionAttribute>()!.Value!;
}
