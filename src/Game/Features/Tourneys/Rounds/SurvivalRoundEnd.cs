using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Flow after a survival duel: next round, podium for a placed player, or defeat.</summary>
public sealed class SurvivalRoundEnd(MatchGameplayDependencies match, SurvivalRoundReports reports, OtherDuelsEnd others)
{
    private static readonly string[] Titles = ["Tourney.First", "Tourney.Second", "Tourney.Third"];

    [Inject] private readonly SurvivalRankedManager tourney = null!;
    [Inject] private readonly GameplayManager games = null!;
    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly IRewardsManager rewards = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly MatchAftermath aftermath = null!;
    [Inject] private readonly SurvivalLoseViewController defeat = null!;
    [Inject] private readonly WinnersCeremony ceremony = null!;
    [Inject] private readonly RingTourney ring = null!;

    private Player Player => match.Player;

    /// <summary>Records the result and pays its rewards.</summary>
    /// <returns>Shows the result and goes on.</returns>
    public Func<Task> Settle()
    {
        Remember();
        if (!Player.IsDead && tourney.CurrentRound < SurvivalRankedManager.Rounds)
        {
            EndRound();
            return GoOn;
        }
        events.Fire(new PlayerCompleteMatchEvent());
        tourney.SettleOtherDuels();
        if (!Player.IsDead) tourney.ProceedToNextRound();
        var place = tourney.PlaceIndex;
        var prize = Pay(place);
        EndRound(); // its report follows that of the whole survival
        return () => End(place, prize);
    }

    private void EndRound()
    {
        reports.SendFinish(Player);
        feats.EndLevel();
    }

    private async Task GoOn()
    {
        await aftermath.Watch(match.WhilePlayed);
        await others.ShowWithCamera();
        events.Fire(new PlayerCompleteMatchEvent());
        others.Settle();
        tourney.ProceedToNextRound();
        tourney.PlayRound().Forget(); // not awaited: it unloads this scene
    }

    private IReadOnlyList<ItemReward>? Pay(int? place)
    {
        var weapon = match.LevelInfo.WeaponTypeAttribute;
        if (place is null) games.AddLose(weapon, SurvivalRankedManager.Id, GameType.Survival);
        if (place == 0) games.AddWin(weapon, SurvivalRankedManager.Id, Player.GetHealthPercent(), Player.PlayerController!.ShotsCount, GameType.Survival);
        tourney.CompleteRankedStage(isWin: place is not null);
        tourney.CompleteMatch();
        var prize = tourney.GetRewardForPlace(place ?? -1);
        if (prize is not null) rewards.TryReceive(prize, new(Placements.BattleFinish));
        reports.SendMatchFinish(!Player.IsDead, place + 1 ?? 0, keys: prize?[0].Amount ?? 0, trophies: prize?[1].Amount ?? 0);
        return prize;
    }

    private async Task End(int? place, IReadOnlyList<ItemReward>? prize)
    {
        await aftermath.Watch(match.WhilePlayed);
        if (place is not { } index)
        {
            await defeat.Show();
            return;
        }
        await ceremony.Show(match.Duel, tourney.GetWinners(), Titles[index], prize is null ? null : screen => Fill(screen, prize), ring.LeaveSurvival,
            match.WhilePlayed, isSurvival: true);
    }

    private static void Fill(RankedWinScreen screen, IReadOnlyList<ItemReward> prize)
    {
        foreach (var (tile, reward) in screen.Prizes.Zip(prize)) tile.Show(new(reward, Multiplier: 2));
    }

    /// <summary>Saves the player's remaining health for the next round.</summary>
    private void Remember()
    {
        (tourney.PlayerLastHealth, tourney.PlayerMaxHealth) = Player.GetHealthData();
        tourney.AddRoundWeapon(match.LevelInfo.WeaponType);
    }
}
