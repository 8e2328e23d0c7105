using Farshot.Engine;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Steps;
using Farshot.Game.Match.Steps.Survival;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Tells that a round on the pillars has begun, and with the first one that the whole survival has.</summary>
public sealed class ReportSurvivalRoundBehaviour(DamageCounterHandler player, DamageCounterHandler enemy) : InstantBehaviour
{
    [Inject] private readonly SurvivalRankedManager tourney = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly IPublisher publisher = null!;
    [Inject] private readonly GameplayManager games = null!;

    protected override void Execute()
    {
        games.HandleGameStarted();
        if (!tourney.MatchIsRunning) return;
        publisher.TrackCustomEventWithContext("srv.round_start", new Dictionary<string, object>
        {
            ["MatchId"] = $"{tourney.CurrentGuid}",
            ["CurrentRound"] = $"{tourney.CurrentRound}",
            ["IsPlayerFirstTurn"] = $"{tourney.IsPlayersFirstTurn}",
            ["PlayerHealth"] = $"{player.StartHealthNorm}",
            ["EnemyHealth"] = $"{enemy.StartHealthNorm}",
        });
        if (tourney.CurrentRound == 1) analytics.StartLevel(LevelName(tourney));
    }

    internal static string LevelName(SurvivalRankedManager tourney) => $"{SurvivalRankedManager.Id}. Round: {tourney.CurrentRound}";
}
