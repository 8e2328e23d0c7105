using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Steps;
using Farshot.Game.Match.Steps.SetUp;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>A round in the ring: the player's duel, and beside it those of everybody who is left.</summary>
public static class RingMatch
{
    public static GameplayController Build(MatchTemplate.Duel duel) => StepMatches.Ranked(
        duel,
        placing: [new SeatMembersBehaviour<RankedManager>(duel.Pairs), new PlaceFightersBehaviour(duel.Pairs)],
        opening: [new StartRoundBehaviour(duel.Player, duel.Enemy), new RankedRecalculateCharacteristicsBehaviour(duel.Player, duel.Enemy)],
        beginning: [new ReportRingRoundBehaviour()],
        finishing: [new EndRingRoundBehaviour(duel)]);
}
