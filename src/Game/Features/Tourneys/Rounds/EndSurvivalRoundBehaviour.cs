using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Match.Steps;
using Farshot.Game.Match.Steps.Survival;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>What follows a duel on the pillars: the next round, the podium of whoever has got far, or nothing.</summary>
public sealed class EndSurvivalRoundBehaviour(MatchTemplate.Duel duel, DamageCounterHandler player, DamageCounterHandler enemy) : IGameplayBehaviour
{
    private const double SecondsAfterDeath = 1.5;

    private static readonly string[] Titles = ["Tourney.First", "Tourney.Second", "Tourney.Third"];

    [Inject] private readonly SurvivalRankedManager tourney = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly ITournamentsManager ladder = null!;
    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly IRewardsManager rewards = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly ISurvivalReports reports = null!;
    [Inject] private readonly IGameplayViewController hud = null!;
    [Inject] private readonly SurvivalLoseViewController defeat = null!;
    [Inject] private readonly WinnersCeremony ceremony = null!;
    [Inject] private readonly RingTourney ring = null!;

    private Player Player => duel.Player;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (!tourney.MatchIsRunning) return true;
        await Wait.While(() => feats.RewardsInProgress, cancel);
        events.Fire(new PlayerCompleteMatchEvent());
        Remember();
        ReportRound();
        tourney.SettleOtherDuels();
        if (!Player.IsDead) tourney.ProceedToNextRound();
        feats.SendEndLevelAnalytics();
        if (Player.IsDead || tourney.Bracket!.Round == SurvivalRankedManager.Rounds) await End(cancel);
        else await GoOn(cancel);
        return true;
    }

    private async Task GoOn(CancellationToken cancel)
    {
        await ring.CelebrateRound(tourney.Bracket!.Round, cancel);
        tourney.PlayRound().Forget(); // this scene goes with it
    }

    private async Task End(CancellationToken cancel)
    {
        var weapon = ladder.TemporaryLevelInfo?.WeaponTypeAttribute;
        var place = tourney.PlaceIndex;
        if (place is null) games.AddLose(weapon, SurvivalRankedManager.Id, GameType.Survival);
        if (place == 0) games.AddWin(weapon, SurvivalRankedManager.Id, Player.GetHealthPercent(), Player.PlayerController!.ShotsCount, GameType.Survival);
        analytics.FinishLevel(ReportSurvivalRoundBehaviour.LevelName(tourney), !Player.IsDead);
        tourney.CompleteMatch();
        var prize = place is { } paid ? tourney.GetRewardForPlace(paid) : null;
        if (prize is not null) await rewards.TryReceive(prize, new(Placements.BattleFinish));
        reports.SendMatch(
            "match_finish",
            ("match_id", $"{tourney.CurrentGuid}"),
            ("last_round_number", $"{tourney.CurrentRound}"),
            ("podium_place", $"{place + 1 ?? 0}"),
            ("keys_reward", $"{prize?[0].Amount ?? 0}"),
            ("cup_reward", $"{prize?[1].Amount ?? 0}"));
        await Wait.Seconds(SecondsAfterDeath, cancel: cancel);
        hud.Hide();
        if (place is { } index)
            await ceremony.Show(duel, tourney.GetWinners(), Titles[index], prize is null ? null : screen => Fill(screen, prize), ring.LeaveToLobby, cancel);
        else await defeat.Show();
    }

    private static void Fill(RankedWinScreen screen, IReadOnlyList<ItemReward> prize)
    {
        foreach (var (tile, reward) in screen.Prizes.Zip(prize)) tile.Show(reward);
    }

    /// <summary>He goes into the next round with what is left of him, and with what sticks in him.</summary>
    private void Remember()
    {
        (tourney.PlayerLastHealth, tourney.PlayerMaxHealth) = Player.GetHealthData();
        if (ladder.TemporaryLevelInfo is not { } match) return;
        tourney.AddRoundWeapon(match.WeaponType);
        if (match.EnemyWeaponData is not { } weapon) return;
        foreach (var projectile in Player.Object.GetAllInTree<Projectile>().Where(static projectile => !projectile.IsFake))
            tourney.CacheProjectile(weapon.ItemId,
                new(projectile.Object.Parent!.Name, projectile.Transform.Position, Turn.AnglesOf(projectile.Transform.Rotation)));
    }

    private void ReportRound() => reports.SendMatch(
        "round_finish",
        ("match_id", $"{tourney.CurrentGuid}"),
        ("round_number", $"{tourney.CurrentRound}"),
        ("is_win", $"{!Player.IsDead}"),
        ("first_turn", ReportSurvivalRoundBehaviour.FirstTurn(tourney)),
        ("player_start_hp", ReportSurvivalRoundBehaviour.Share(player)),
        ("player_dmg", $"{enemy.DamageTaken}"),
        ("enemy_start_hp", ReportSurvivalRoundBehaviour.Share(enemy)),
        ("enemy_dmg", $"{player.DamageTaken}"),
        ("player_throws_cnt", $"{Player.PlayerController?.ShotsCount}"),
        ("player_hit_cnt", $"{enemy.HitsTaken}"),
        ("enemy_hit_cnt", $"{player.HitsTaken}"));
}
