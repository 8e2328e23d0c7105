using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Match.Cameras;

/// <summary>Camera sequence for the player's shot: follows the projectile and turns to the opponent when it arrives.</summary>
public sealed class PlayerProjectileCameraFollower(Character player) : MatchProjectileCameraFollower(player)
{
    private const double DelayAfterMiss = 0.9; // seconds; the point of impact helps the player to correct the next shot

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
            if (projectile.Live is { IsHit: true, IsHitDamageable: false, HittableName: "" }) await ShowLanding(projectile.LastImpactPoint, cameras, cancel);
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

    private static async Task ShowLanding(Vector3 landing, CamerasController cameras, CancellationToken cancel)
    {
        cameras.SetPlayerMissCameraActive(landing);
        await Wait.Seconds(DelayAfterMiss, cancel: cancel);
    }
}
