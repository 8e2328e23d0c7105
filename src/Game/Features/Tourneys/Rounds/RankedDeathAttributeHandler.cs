using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Death handler that eliminates its fighter from the tourney.</summary>
public sealed class RankedDeathAttributeHandler<TTourney> : DeathHandler where TTourney : BaseRankedManager
{
    [Inject] private readonly TTourney tourney = null!;

    protected override void Die(Character character)
    {
        if (character.GetAttribute<DynamicsTag, RankedMemeberAttribute>()?.Value is { } member) tourney.MarkMemberEliminated(member);
    }
}
