/*
 * Steers the cameras through one shot of the player: it hooks the projectile's events, turns on
 * the projectile camera, waits for the flight to end and lingers on the hit if the shot was worth
 * it. Whether camera movement is enabled decides if a landing freezes the projectile camera or the
 * approach to the opponent switches to the hit camera.
 */
using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Match.Flow;

/// <summary>Flies with the player's shot, and turns to the opponent when it reaches him.</summary>
public sealed class PlayerProjectileCameraFollower(Character player) : MatchProjectileCameraFollower(player)
{
    /// <summary>How long the hit of a shot that was followed is looked at, in seconds.</summary>
    public double DelayAfterHit { get; init; }

    protected override async Task Follow(Projectile projectile, bool isWorthIt, ICamerasController cameras, CancellationToken cancel)
    {
        projectile.OnHit += Freeze;
        projectile.OnDamageProvided += LookAtDead;
        // A shot not worth following goes to the idle camera here, before it reaches the opponent.
        using var arrival = When(projectile, CameraTrigger.BeforeEnemy, () =>
        {
            if (!isWorthIt) cameras.SetPlayerProjectileCameraIdle();
            else if (!cameras.IsMovementEnabled) cameras.SetEnemyHitCameraActive();
        });
        try
        {
            cameras.SetPlayerProjectileCameraActive(projectile);
            await WaitForEnd(projectile, cancel);
            if (isWorthIt) await Wait.Seconds(DelayAfterHit, cancel: cancel);
        }
        finally
        {
            // In a finally block because cancellation leaves the waits by exception, and the
            // handlers must come off then too.
            projectile.OnHit -= Freeze;
            projectile.OnDamageProvided -= LookAtDead;
        }

        void Freeze(Projectile landed)
        {
            if (cameras.IsMovementEnabled) cameras.FreezePlayerProjectileCamera();
        }

        void LookAtDead(DamageData damage)
        {
            if (isWorthIt) cameras.SetEnemyHitCameraActiveOnKill(damage);
        }
    }
}
