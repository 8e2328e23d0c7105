using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Match.Flow;

/// <summary>Flies with an opponent's shot that will hit. From any other it goes back to the player at once.</summary>
public sealed class EnemyProjectileCameraFollower(Character enemy) : MatchProjectileCameraFollower(enemy)
{
    private const double DelayBeforeBackToPlayer = 0.1;
    private const double TransitionToPlayerDuration = 0.9;

    protected override async Task Follow(Projectile projectile, bool isWorthIt, ICamerasController cameras, CancellationToken cancel)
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
    }
}
