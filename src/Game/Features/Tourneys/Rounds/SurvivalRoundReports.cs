using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Analytics of a survival: start and end of each round, and the start of the whole survival with the first round.</summary>
public sealed class SurvivalRoundReports(DamageCounterHandler player, DamageCounterHandler enemy)
{
    [Inject] private readonly SurvivalRankedManager tourney = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly ISurvivalReports reports = null!;

    private string FirstTurn => tourney.IsPlayersFirstTurn ? "player" : "enemy";
    private string LevelName => $"{SurvivalRankedManager.Id}. Round: {tourney.CurrentRound}";

    /// <summary>Starts counting the damage that the fighters take.</summary>
    public void Count()
    {
        player.Activate();
        enemy.Activate();
    }

    public void SendStart()
    {
        if (!tourney.MatchIsRunning) return;
        reports.SendMatch(
            "round_start",
            ("match_id", $"{tourney.CurrentGuid}"),
            ("round_number", $"{tourney.CurrentRound}"),
            ("first_turn", FirstTurn),
            ("player_start_hp", Share(tourney.GetCarriedHealth(tourney.Bracket!.Members[0])!.Value)),
            ("enemy_hp", Share(tourney.GetCarriedHealth(tourney.Opponent!)!.Value)));
        if (tourney.CurrentRound == 1) analytics.StartLevel(LevelName);
    }

    public void SendFinish(Player fighter) => reports.SendMatch(
        "round_finish",
        ("match_id", $"{tourney.CurrentGuid}"),
        ("round_number", $"{tourney.CurrentRound}"),
        ("is_win", $"{!fighter.IsDead}"),
        ("first_turn", FirstTurn),
        ("player_start_hp", Share(player.StartHealthNorm)),
        ("player_dmg", $"{enemy.DamageTaken}"),
        ("enemy_start_hp", Share(enemy.StartHealthNorm)),
        ("enemy_dmg", $"{player.DamageTaken}"),
        ("player_throws_cnt", $"{fighter.PlayerController?.ShotsCount}"),
        ("player_hit_cnt", $"{enemy.HitsTaken}"),
        ("enemy_hit_cnt", $"{player.HitsTaken}"));

    /// <param name="place">The player's place on the podium, from 1; 0 for none.</param>
    public void SendMatchFinish(bool isWon, int place, int keys, int trophies)
    {
        reports.SendMatch(
            "match_finish",
            ("match_id", $"{tourney.CurrentGuid}"),
            ("last_round_number", $"{tourney.CurrentRound}"),
            ("podium_place", $"{place}"),
            ("keys_reward", $"{keys}"),
            ("cup_reward", $"{trophies}"));
        analytics.FinishLevel(LevelName, isWon);
    }

    /// <summary>The share of health at the start of the round.</summary>
    private static string Share(float health) => health.ToString("F2", CultureInfo.InvariantCulture);
}
