using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Steps;
using Farshot.Game.Match.Steps.Survival;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Tells that a round on the pillars has begun, and with the first one that the whole survival has.</summary>
public sealed class ReportSurvivalRoundBehaviour(DamageCounterHandler player, DamageCounterHandler enemy) : InstantBehaviour
{
    [Inject] private readonly SurvivalRankedManager tourney = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly ISurvivalReports reports = null!;
    [Inject] private readonly GameplayManager games = null!;

    protected override void Execute()
    {
        games.HandleGameStarted();
        if (!tourney.MatchIsRunning) return;
        reports.SendMatch(
            "round_start",
            ("match_id", $"{tourney.CurrentGuid}"),
            ("round_number", $"{tourney.CurrentRound}"),
            ("first_turn", FirstTurn(tourney)),
            ("player_start_hp", Share(player)),
            ("enemy_hp", Share(enemy)));
        if (tourney.CurrentRound == 1) analytics.StartLevel(LevelName(tourney));
    }

    internal static string FirstTurn(SurvivalRankedManager tourney) => tourney.IsPlayersFirstTurn ? "player" : "enemy";

    /// <summary>Of his health, with which he has come into the round.</summary>
    internal static string Share(DamageCounterHandler fighter) => fighter.StartHealthNorm.ToString("F2", CultureInfo.InvariantCulture);

    internal static string LevelName(SurvivalRankedManager tourney) => $"{SurvivalRankedManager.Id}. Round: {tourney.CurrentRound}";
}
