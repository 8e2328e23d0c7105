using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Match.Cameras;

/// <summary>Camera sequence for an opponent's shot: follows one that comes close until it lands; for others the view returns to the player.</summary>
public sealed class EnemyProjectileCameraFollower(Character enemy) : MatchProjectileCameraFollower(enemy)
{
    private const double DelayBeforeBackToPlayer = 0.1;
    private const double TransitionToPlayerDuration = 0.9;

    /// <summary>The player's turn also waits for the landing of a shot that is not followed.</summary>
    public bool WaitsForLanding { get; init; }

    protected override async Task Follow(Projectile projectile, bool isWorthIt, CamerasController cameras, CancellationToken cancel)
    {
        if (isWorthIt)
        {
            using var arrival = When(projectile, CameraTrigger.BeforePlayer, cameras.SetPlayerHitCameraActive);
            cameras.SetEnemyProjectileCameraActive(projectile);
            await WaitForEnd(projectile, cancel);
            return;
        }
        await Wait.Seconds(DelayBeforeBackToPlayer, cancel: cancel);
        cameras.SetPlayerCameraActive();
        await Wait.Seconds(TransitionToPlayerDuration, cancel: cancel);
        if (WaitsForLanding) await WaitForEnd(projectile, cancel);
    }
}
