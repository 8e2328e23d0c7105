using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Match.Cameras;

/// <summary>Camera sequence for the player's shot: follows the projectile and turns to the opponent when it arrives.</summary>
public sealed class PlayerProjectileCameraFollower(Character player) : MatchProjectileCameraFollower(player)
{
    protected override async Task Follow(Projectile projectile, bool isWorthIt, CamerasController cameras, CancellationToken cancel)
    {
        projectile.OnHit += Freeze;
        projectile.OnDamageProvided += LookAtDead;
        using var arrival = When(projectile, CameraTrigger.BeforeEnemy, () =>
        {
            if (!isWorthIt) cameras.SetPlayerProjectileCameraIdle();
            else if (!cameras.IsMovementEnabled) cameras.SetEnemyHitCameraActive();
        });
        try
        {
            cameras.SetPlayerProjectileCameraActive(projectile);
            await WaitForEnd(projectile, cancel);
        }
        finally
        {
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
