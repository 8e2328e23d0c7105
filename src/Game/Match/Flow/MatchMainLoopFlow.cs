using Farshot.Engine;
using Farshot.Game.Match.Cameras;

namespace Farshot.Game.Match.Flow;

/// <summary>Plays the rounds: the player shoots, then the opponent, and so on until one of them has fallen for good.</summary>
public sealed class MatchMainLoopFlow : IDisposable
{
    private const double CameraTransitionDuration = 0.1; // the rest of the way the view comes while the turn begins
    private const double ObstacleHitDuration = 1;

    private readonly MatchGameplayDependencies match;
    private readonly MatchCharacterTurnHandler playerTurn;
    private readonly MatchCharacterTurnHandler enemyTurn;
    private readonly PlayerProjectileCameraFollower playerShot;
    private readonly EnemyProjectileCameraFollower enemyShot;
    private bool isObstacleHit;

    public MatchMainLoopFlow(MatchGameplayDependencies match)
    {
        this.match = match;
        (playerTurn, enemyTurn) = (new(match.Player) { Marked = match.Enemy }, new(match.Enemy));
        (playerShot, enemyShot) = (new(match.Player), new(match.Enemy));
        match.Duel.Obstacles.OnHit += HandleHit;
    }

    private bool IsUndecided => !match.Enemy.IsDead && !match.Player.IsDead;

    /// <summary>Until the match is decided.</summary>
    public async Task PlayToTheEnd()
    {
        while (await ExecutePlayerFirst()) { }
    }

    /// <summary>One round. False when the match is decided.</summary>
    private async Task<bool> ExecutePlayerFirst() => IsUndecided && await ExecutePlayerTurn() && await ExecuteEnemyTurn() && IsUndecided;

    /// <summary>The player's part of a round; false when he is not to be answered any more.</summary>
    public Task<bool> ExecutePlayerTurnOnly() => ExecutePlayerTurn();

    /// <summary>Lets the opponent answer a shot that was made outside of the rounds.</summary>
    public async Task ExecuteEnemyTurnOnly()
    {
        if (await ExecuteEnemyTurn()) await ShowPlayerCamera();
    }

    public void Dispose() => match.Duel.Obstacles.OnHit -= HandleHit;

    private async Task<bool> ExecutePlayerTurn()
    {
        await ShowPlayerCamera();
        if (!await playerTurn.Execute(match.WhilePlayed)) return false;
        match.Duel.Obstacles.EnableNotify();
        try
        {
            if (!await playerShot.Execute(match.Cameras, match.WhilePlayed) || !IsUndecided) return false;
            await CheckOneHitObstaclesNotify();
        }
        finally { match.Duel.Obstacles.DisableNotify(); }
        if (match.PositionChangeHandler is { } movement) await movement.TryRepositionAfterShot(match.Enemy);
        return true;
    }

    private async Task<bool> ExecuteEnemyTurn()
    {
        match.WhilePlayed.ThrowIfCancellationRequested();
        if (match.Enemy.IsDead) return false;
        await ShowEnemyCamera();
        await match.InternetChecker.WaitForConnection(match.WhilePlayed);
        if (!await enemyTurn.Execute(match.WhilePlayed) || !await enemyShot.Execute(match.Cameras, match.WhilePlayed)) return false;
        if (match.PositionChangeHandler is { } movement) await movement.TryRepositionAfterShot(match.Player);
        match.WhilePlayed.ThrowIfCancellationRequested();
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

    /// <summary>Whoever struck something gets to see it break.</summary>
    private async Task CheckOneHitObstaclesNotify()
    {
        if (!isObstacleHit) return;
        match.Cameras.SetPlayerProjectileCameraIdle();
        await Wait.Seconds(ObstacleHitDuration, cancel: match.WhilePlayed);
        isObstacleHit = false;
    }

    private void HandleHit() => isObstacleHit = true;
}
