using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// Ends a match that was played out: counts and pays it, then shows the result. It is counted in the very frame in which it
/// is paid, so that nobody has the money without the win; and it counts, once, also for a player who does not wait for the
/// end.
/// </summary>
public sealed class MatchEndFlow(MatchGameplayDependencies match)
{
    private const double DefaultDelay = 2;
    private const double DelayWithRewards = 1;

    private bool isShown;

    private bool IsWin => !match.Player.IsDead;

    public async Task Execute()
    {
        await Count();
        await Try(match.InternetChecker.StopChecking);
        await ShowResultScreen();
        isShown = true;
    }

    /// <summary>The player goes, or has his result. Call it whatever happens: a decided match must not be lost.</summary>
    public void Leave()
    {
        if (!match.Player.IsDead && !match.Enemy.IsDead) return;
        Count().Forget();
        if (IsWin)
        {
            match.Tutorials.CompleteFirstLoadSequence();
            match.ActionTournament.CollectPoints();
        }
        else if (!isShown) match.LoseScreen.Pay();
    }

    private Task Count()
    {
        if (!match.Ladder.TryFinishMatch(match.LevelInfo, IsWin)) return Task.CompletedTask;
        Try(SendAnalytics).Forget();
        var (weapon, arena) = (match.LevelInfo.WeaponTypeAttribute, match.LevelInfo.ArenaId);
        var paying = Task.CompletedTask;
        if (IsWin)
        {
            paying = Try(() => new MatchRewardReceiver(match.Rewards, match.ActionFeats, match.Events).ReceiveReward(match.LevelInfo, Placements.BattleFinish));
            match.Games.AddWin(weapon, arena, match.Player.GetHealthPercent(), match.PlayerController.ShotsCount, GameType.Regular);
            match.LevelDifficulty.RecordSuccess();
        }
        else
        {
            match.LoseScreen.Owe();
            match.Games.AddLose(weapon, arena, GameType.Regular);
            match.LevelDifficulty.RecordFailure();
        }
        match.Habits.IncrementPlays();
        return paying;
    }

    private void SendAnalytics()
    {
        match.Analytics.FinishLevel($"{match.LevelInfo.ArenaId}_{match.LevelInfo.LevelId}", IsWin);
        match.ActionFeats.SendEndLevelAnalytics();
    }

    private async Task ShowResultScreen()
    {
        var hasRewards = match.ActionFeats is { IsEnabled: true, RewardsInProgress: true };
        await Wait.While(() => match.ActionFeats.RewardsInProgress, match.WhilePlayed);
        await Wait.Seconds(hasRewards ? DelayWithRewards : DefaultDelay, cancel: match.WhilePlayed);
        await Try(match.Hud.Hide);
        if (IsWin && match.ActionTournament.ShouldShowWinPopup) await Try(match.ActionTournament.ShowWinPopup);
        if (IsWin) await match.WinScreen.Show(match.LevelInfo);
        else await match.LoseScreen.Show();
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
