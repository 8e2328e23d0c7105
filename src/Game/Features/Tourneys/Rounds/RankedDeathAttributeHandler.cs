using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Death handler that eliminates its fighter from the tourney. A shot that lands after the round was decided does not count.</summary>
public sealed class RankedDeathAttributeHandler<TTourney> : DeathHandler where TTourney : BaseRankedManager
{
    [Inject] private readonly TTourney tourney = null!;

    private int? round;

    protected override void OnCreate() => round = tourney.Bracket?.Round;

    protected override void Die(Character character)
    {
        if (tourney.Bracket?.Round != round) return;
        if (character.GetAttribute<DynamicsTag, RankedMemberAttribute>()?.Value is { } member) tourney.MarkMemberEliminated(member);
    }
}
