using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps;

/// <summary>Takes whoever falls in the ring out of the tourney. Only fighters of a tourney carry it.</summary>
public sealed class RankedDeathAttributeHandler : DeathHandler
{
    [Inject] private readonly IRankedManager tourney = null!;

    protected override void Die(Character character)
    {
        if (character.GetAttribute<DynamicsTag, RankedMemeberAttribute>()?.Value is { } member) tourney.MarkMemberEliminated(member);
    }
}
