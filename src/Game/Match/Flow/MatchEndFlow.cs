using Farshot.Engine;
using GameType = Farshot.Game.Match.Progress.GameplayManager.GameType;

namespace Farshot.Game.Match.Flow;

/// <summary>Ends a match that was played out: the result is shown and recorded.</summary>
public sealed class MatchEndFlow(MatchGameplayDependencies match)
{
    private const double DefaultDelay = 2;

    private readonly bool isWin = !match.Player.IsDead;

    public async Task Execute()
    {
        await Wait.Seconds(DefaultDelay, cancel: match.WhilePlayed);
        FinalizeMatch();
        if (isWin) await match.MatchWinViewController.Show(match.LevelInfo.IsTutorial);
        else await match.MatchLoseViewController.Show();
    }

    private void FinalizeMatch()
    {
        var (weapon, arena) = (match.LevelInfo.WeaponTypeAttribute, match.LevelInfo.ArenaId);
        if (isWin) match.GameplayManager.AddWin(weapon, arena, match.Player.GetHealthPercent(), match.PlayerController.ShotsCount, GameType.Regular);
        else match.GameplayManager.AddLose(weapon, arena, GameType.Regular);
    }
}
