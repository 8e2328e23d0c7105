using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Match.Steps;
using Farshot.Game.Modes;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Tells every fighter for whom he fights, and the tourney when he falls. Places for which nobody is left stay empty.</summary>
/// <param name="duels">The player's first.</param>
public sealed class SeatMembersBehaviour<TTourney>(IReadOnlyList<BotPair> duels) : InstantBehaviour where TTourney : BaseRankedManager
{
    [Inject] private readonly TTourney tourney = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;

    protected override void Execute()
    {
        if (!tourney.MatchIsRunning) return;
        var pairs = tourney.Bracket!.Pairs;
        // he comes as strong as was settled
        if (ladder.TemporaryLevelInfo is { } match) pairs[0][^1].Worn = new(match.EnemyWeaponData, match.EnemyGlassesData, match.EnemyUniformData);
        for (var i = 0; i < duels.Count; i++)
        {
            Character[] fighters = [duels[i].BotA, duels[i].BotB];
            for (var side = 0; side < fighters.Length; side++)
            {
                if (i < pairs.Count)
                {
                    fighters[side].AddAttribute<DynamicsTag>(new RankedMemeberAttribute(pairs[i][side]));
                    fighters[side].Object.Add(new RankedDeathAttributeHandler<TTourney>());
                }
                else
                {
                    fighters[side].AddAttribute<EffectsTag, DisabledEffectAttribute>();
                    fighters[side].Object.Active = false;
                }
            }
        }
    }
}
