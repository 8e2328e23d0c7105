using Farshot.Engine;
using Farshot.Game.Combat.Cameras;

namespace Farshot.Game.Match.Flow;

/// <summary>Plays the rounds: the player shoots, then the opponent, and so on until one of them has fallen for good.</summary>
public sealed class MatchMainLoopFlow(MatchGameplayDependencies match)
{
    private const double CameraTransitionDuration = 0.25;

    private readonly MatchCharacterTurnHandler playerTurn = new(match.Player);
    private readonly MatchCharacterTurnHandler enemyTurn = new(match.Enemy);
    private readonly PlayerProjectileCameraFollower playerShot = new(match.Player);
    private readonly EnemyProjectileCameraFollower enemyShot = new(match.Enemy);

    /// <summary>Both still stand.</summary>
    public bool CheckMatchFinished() => !match.Enemy.IsDead && !match.Player.IsDead;

    /// <summary>One round. False when the match is decided.</summary>
    public async Task<bool> ExecutePlayerFirst()
    {
        var cameras = match.Cameras;
        if (!CheckMatchFinished()) return false;
        await ShowPlayerCamera(cameras);
        if (!await playerTurn.Execute(match.WhilePlayed)) return false;
        if (!await playerShot.Execute(cameras, match.WhilePlayed) || !CheckMatchFinished()) return false;
        await ShowEnemyCamera(cameras);
        if (!await enemyTurn.Execute(match.WhilePlayed)) return false;
        return await enemyShot.Execute(cameras, match.WhilePlayed) && CheckMatchFinished();
    }

    private async Task ShowPlayerCamera(ICamerasController cameras)
    {
        if (cameras.IsPlayerCameraActive) return;
        cameras.SetPlayerCameraActive();
        await Wait.Seconds(CameraTransitionDuration, cancel: match.WhilePlayed);
    }

    private async Task ShowEnemyCamera(ICamerasController cameras)
    {
        if (cameras.IsEnemyCameraActive) return;
        cameras.SetEnemyCameraActive();
        await Wait.Seconds(CameraTransitionDuration, cancel: match.WhilePlayed);
    }
}
