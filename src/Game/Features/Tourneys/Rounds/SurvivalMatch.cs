using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Steps;
using Farshot.Game.Match.Steps.Survival;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>A round on the pillars: everybody comes as wounded as he came out of the last one, and chance says who shoots first.</summary>
public static class SurvivalMatch
{
    public static GameplayController Build(MatchTemplate.Duel duel)
    {
        DamageCounterHandler player = new(), enemy = new();
        duel.Player.Object.Components.Add(player);
        duel.Enemy.Object.Components.Add(enemy);
        OldWounds.AddTo(duel.Enemy);
        SurvivalRandomizeFirstTurnBehaviour firstTurn = new();
        return firstTurn.Controller = StepMatches.Ranked(
            duel,
            placing: [new SeatMembersBehaviour<SurvivalRankedManager>(duel.Pairs), new SurvivalSpawnPillarsBehaviour(duel.Pairs), firstTurn],
            opening:
            [
                new StartRoundBehaviour(duel.Player, duel.Enemy),
                new SurvivalDamageAndFakeProjectilesBehaviour(duel.Player, duel.Enemy,
                    [.. duel.Others.SelectMany(static pair => new[] { pair.BotA, pair.BotB })]),
                new ActivateCountersBehaviour(player, enemy),
                new ShowSurvivalPreviewBehaviour(duel.Player, duel.Enemy),
                new SurvivalShowInterstitialBehaviour(2, 4),
            ],
            beginning: [new ReportSurvivalRoundBehaviour(player, enemy)],
            finishing: [new EndSurvivalRoundBehaviour(duel, player, enemy)]);
    }
}
