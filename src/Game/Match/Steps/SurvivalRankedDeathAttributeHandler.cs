using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps;

/// <summary>Takes whoever falls out of the survival. Only fighters of a survival carry it.</summary>
public sealed class SurvivalRankedDeathAttributeHandler : DeathHandler
{
    [Inject] private readonly ISurvivalRankedManager survival = null!;

    protected override void Die(Character character)
    {
        if (character.GetAttribute<DynamicsTag, RankedMemeberAttribute>()?.Value is { } member) survival.MarkMemberEliminated(member);
    }
}
