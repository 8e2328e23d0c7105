using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Match.Flow;

/// <summary>Flies with an opponent's shot that will hit. From any other it goes back to the player at once.</summary>
public sealed class EnemyProjectileCameraFollower(Character enemy) : MatchProjectileCameraFollower(enemy)
{
    /// <summary>All in seconds: how long a hit is looked at, and a near miss, and the way back from a shot that is not followed.</summary>
    public double DelayAfterHit { get; init; }
    public double DelayAfterMiss { get; init; } = 0.7;
    public double DelayBeforeBackToPlayer { get; init; } = 0.1;
    public double TransitionToPlayerDuration { get; init; } = 0.9;

    /// <summary>Nothing goes on before a shot that nobody follows has landed too.</summary>
    public bool IsLandingAwaited { get; init; }

    protected override async Task Follow(Projectile projectile, bool isWorthIt, ICamerasController cameras, CancellationToken cancel)
    {
        if (isWorthIt)
        {
            using var arrival = When(projectile, CameraTrigger.BeforePlayer, cameras.SetPlayerHitCameraActive);
            cameras.SetEnemyProjectileCameraActive(projectile);
            await WaitForEnd(projectile, cancel);
            var isMiss = projectile.Live is { IsHit: true, IsHitDamageable: false };
            await Wait.Seconds(isMiss ? DelayAfterMiss : DelayAfterHit, cancel: cancel);
            return;
        }
        await Wait.Seconds(DelayBeforeBackToPlayer, cancel: cancel);
        cameras.SetPlayerCameraActive();
        await Wait.Seconds(TransitionToPlayerDuration, cancel: cancel);
        if (IsLandingAwaited) await WaitForEnd(projectile, cancel);
    }
}
