using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// Ends a match that was played out: pays, shows the result and records it. The result counts, and counts once, also for a
/// player who does not wait to see it.
/// </summary>
public sealed class MatchEndFlow(MatchGameplayDependencies match)
{
    private const double DefaultDelay = 2;
    private const double DelayWithRewards = 1;

    private readonly bool isWin = !match.Player.IsDead;

    public async Task Execute()
    {
        match.Lifecycle.Quitting += FinalizeMatch;
        try
        {
            await Try(SendAnalytics);
            if (isWin) await Try(() => new MatchRewardReceiver(match.Rewards, match.ActionFeats, match.Events).ReceiveReward(match.LevelInfo, Placements.BattleFinish));
            await Try(match.InternetChecker.StopChecking);
            await ShowResultScreen();
        }
        finally
        {
            match.Lifecycle.Quitting -= FinalizeMatch;
            FinalizeMatch();
        }
    }

    private void SendAnalytics()
    {
        match.Analytics.FinishLevel($"{match.LevelInfo.ArenaId}_{match.LevelInfo.LevelId}", isWin);
        match.ActionFeats.SendEndLevelAnalytics();
    }

    private async Task ShowResultScreen()
    {
        var hasRewards = match.ActionFeats is { IsEnabled: true, RewardsInProgress: true };
        await Wait.While(() => match.ActionFeats.RewardsInProgress, match.WhilePlayed);
        await Wait.Seconds(hasRewards ? DelayWithRewards : DefaultDelay, cancel: match.WhilePlayed);
        await Try(match.Hud.Hide);
        if (isWin && match.ActionTournament.ShouldShowWinPopup) await Try(match.ActionTournament.ShowWinPopup);
        if (isWin) await match.WinScreen.Show(match.LevelInfo.IsTutorial);
        else await match.LoseScreen.Show();
    }

    private void FinalizeMatch()
    {
        if (!match.Ladder.TryFinishMatch(isWin)) return;
        var (weapon, arena) = (match.LevelInfo.WeaponTypeAttribute, match.LevelInfo.ArenaId);
        if (isWin)
        {
            match.Games.AddWin(weapon, arena, match.Player.GetHealthPercent(), match.PlayerController.ShotsCount, GameType.Regular);
            match.LevelDifficulty.RecordSuccess();
        }
        else
        {
            match.Games.AddLose(weapon, arena, GameType.Regular);
            match.LevelDifficulty.RecordFailure();
        }
        match.Habits.IncrementPlays();
        if (isWin && match.LevelInfo.IsSkipTutorial) match.Tutorials.CompleteFirstLoadSequence();
    }

    /// <summary>Whatever fails on the way, the player sees his result and it counts.</summary>
    private static Task Try(Action step) => Try(() =>
    {
        step();
        return Task.CompletedTask;
    });

    private static async Task Try(Func<Task> step)
    {
        try { await step(); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error("A part of a match's end failed", error); }
    }
}
