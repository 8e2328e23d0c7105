using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Tells how a round on the pillars has begun and ended, and with the first one that the whole survival has begun.</summary>
public sealed class SurvivalRoundReports(DamageCounterHandler player, DamageCounterHandler enemy)
{
    [Inject] private readonly SurvivalRankedManager tourney = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly ISurvivalReports reports = null!;

    private string FirstTurn => tourney.IsPlayersFirstTurn ? "player" : "enemy";
    private string LevelName => $"{SurvivalRankedManager.Id}. Round: {tourney.CurrentRound}";

    /// <summary>From now on it is counted what the fighters suffer.</summary>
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
            ("player_start_hp", Share(player)),
            ("enemy_hp", Share(enemy)));
        if (tourney.CurrentRound == 1) analytics.StartLevel(LevelName);
    }

    public void SendFinish(Player fighter) => reports.SendMatch(
        "round_finish",
        ("match_id", $"{tourney.CurrentGuid}"),
        ("round_number", $"{tourney.CurrentRound}"),
        ("is_win", $"{!fighter.IsDead}"),
        ("first_turn", FirstTurn),
        ("player_start_hp", Share(player)),
        ("player_dmg", $"{enemy.DamageTaken}"),
        ("enemy_start_hp", Share(enemy)),
        ("enemy_dmg", $"{player.DamageTaken}"),
        ("player_throws_cnt", $"{fighter.PlayerController?.ShotsCount}"),
        ("player_hit_cnt", $"{enemy.HitsTaken}"),
        ("enemy_hit_cnt", $"{player.HitsTaken}"));

    /// <param name="place">Of the player on the podium, from 1; 0 for none.</param>
    public void SendMatchFinish(bool isWon, int place, int keys, int trophies)
    {
        analytics.FinishLevel(LevelName, isWon);
        reports.SendMatch(
            "match_finish",
            ("match_id", $"{tourney.CurrentGuid}"),
            ("last_round_number", $"{tourney.CurrentRound}"),
            ("podium_place", $"{place}"),
            ("keys_reward", $"{keys}"),
            ("cup_reward", $"{trophies}"));
    }

    /// <summary>Of his health, with which he has come into the round.</summary>
    private static string Share(DamageCounterHandler fighter) => fighter.StartHealthNorm.ToString("F2", CultureInfo.InvariantCulture);
}
