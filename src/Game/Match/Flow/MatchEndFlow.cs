using Farshot.Engine;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Match.Results;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// End of a ladder match: counts and pays it, then shows the result. The match counts exactly once, also when the player leaves
/// early.
/// </summary>
public sealed class MatchEndFlow(MatchGameplayDependencies match)
{
    [Inject] private readonly TournamentsManager ladder = null!;
    [Inject] private readonly ITutorialManager tutorials = null!;
    [Inject] private readonly IActionTournament tournament = null!;
    [Inject] private readonly MatchLoseViewController loseScreen = null!;
    [Inject] private readonly MatchWinViewController winScreen = null!;
    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly LadderResults results = null!;
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly MatchAftermath aftermath = null!;

    private int consolation;

    private bool IsWin => !match.Player.IsDead;

    public async Task Execute()
    {
        Count();
        Try(match.InternetChecker.StopChecking);
        await ShowResultScreen();
    }

    /// <summary>Call this whenever the match is left, also after its result: a decided match must not be lost.</summary>
    public void Leave()
    {
        if (!match.Player.IsDead && !match.Enemy.IsDead) return;
        Count();
        if (IsWin) tutorials.CompleteFirstLoadSequence();
    }

    private void Count()
    {
        if (!ladder.TryFinishMatch(match.LevelInfo, IsWin)) return;
        Try(() => analytics.FinishLevel($"{match.LevelInfo.ArenaId}_{match.LevelInfo.LevelId}", IsWin));
        Try(feats.EndLevel);
        if (IsWin)
        {
            Try(() => results.Win(match.LevelInfo, match.Player.GetHealthPercent(), match.PlayerController.ShotsCount, Placements.BattleFinish));
            Try(tournament.CollectPoints);
        }
        else Try(() => consolation = results.Lose(match.LevelInfo));
    }

    private async Task ShowResultScreen()
    {
        await aftermath.Watch(match.WhilePlayed);
        if (IsWin && tournament.ShouldShowWinPopup) await Try(tournament.ShowWinPopup);
        if (IsWin) await winScreen.Show(match.LevelInfo);
        else await loseScreen.Show(consolation);
    }

    /// <summary>Logs an exception of one step, so that the match still counts and its result is shown.</summary>
    private static void Try(Action step)
    {
        try { step(); }
        catch (Exception error) when (error is not OperationCanceledException) { Report(error); }
    }

    private static async Task Try(Func<Task> step)
    {
        try { await step(); }
        catch (Exception error) when (error is not OperationCanceledException) { Report(error); }
    }

    private static void Report(Exception error) => Log.Error("A part of a match's end failed", error);
}
