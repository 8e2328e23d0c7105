using Farshot.Engine;
using Farshot.Game.Match.Cameras;

namespace Farshot.Game.Match.Flow;

/// <summary>Main loop of a match: the player and the opponent take turns until one of them is dead.</summary>
public sealed class MatchMainLoopFlow(MatchGameplayDependencies match)
{
    private const double CameraTransitionDuration = 0.25;
    private const double ObstacleHitDuration = 1;

    private readonly MatchCharacterTurnHandler playerTurn = new(match.Player) { Marked = match.Enemy };
    private readonly MatchCharacterTurnHandler enemyTurn = new(match.Enemy);
    private readonly PlayerProjectileCameraFollower playerShot = new(match.Player);
    private readonly EnemyProjectileCameraFollower enemyShot = new(match.Enemy) { WaitsForLanding = match.Duel.IsTourney };

    private bool IsUndecided => !match.Enemy.IsDead && !match.Player.IsDead;

    public async Task PlayToTheEnd()
    {
        while (IsUndecided && await ExecutePlayerTurn() && await ExecuteEnemyTurn()) { }
    }

    /// <summary>The player's half of a round; returns false when the match is over.</summary>
    public async Task<bool> ExecutePlayerTurn()
    {
        await ShowPlayerCamera();
        if (!await Play(playerTurn)) return false;
        match.Duel.Obstacles.IsHit = false;
        if (!await playerShot.Execute(match.Cameras, match.WhilePlayed)) return false;
        if (match.Duel.Obstacles.IsHit) await ShowObstacle();
        if (match.PositionChangeHandler is { } movement) await movement.TryRepositionAfterShot(match.Enemy);
        return true;
    }

    /// <summary>The opponent's half of a round; returns false when the match is over.</summary>
    public async Task<bool> ExecuteEnemyTurn()
    {
        match.WhilePlayed.ThrowIfCancellationRequested();
        await ShowEnemyCamera();
        if (match.Enemy.IsDead) return false; // the player's last shot has decided the match
        await match.InternetChecker.WaitForConnection(match.WhilePlayed);
        if (!await Play(enemyTurn) || !await enemyShot.Execute(match.Cameras, match.WhilePlayed)) return false;
        if (match.PositionChangeHandler is { } movement) await movement.TryRepositionAfterShot(match.Player);
        match.WhilePlayed.ThrowIfCancellationRequested();
        return true;
    }

    /// <summary>In a tourney the turn ends only when the money of feats has been shown.</summary>
    private async Task<bool> Play(MatchCharacterTurnHandler turn)
    {
        if (!await turn.Execute(match.WhilePlayed)) return false;
        if (match.Duel.IsTourney) await Wait.While(() => match.Feats.RewardsInProgress, match.WhilePlayed);
        return true;
    }

    private async Task ShowPlayerCamera()
    {
        if (match.Cameras.IsPlayerCameraActive) return;
        match.Cameras.SetPlayerCameraActive();
        await Wait.Seconds(CameraTransitionDuration, cancel: match.WhilePlayed);
    }

    private async Task ShowEnemyCamera()
    {
        if (match.Cameras.IsEnemyCameraActive) return;
        match.Cameras.SetEnemyCameraActive();
        await Wait.Seconds(CameraTransitionDuration, cancel: match.WhilePlayed);
    }

    /// <summary>Shows the obstacle that the player has hit while it breaks.</summary>
    private Task ShowObstacle()
    {
        match.Cameras.SetPlayerProjectileCameraIdle();
        return Wait.Seconds(ObstacleHitDuration, cancel: match.WhilePlayed);
    }
}
