using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Cameras;

/// <summary>Camera sequence for an opponent's shot: follows the projectile and turns to the player when it arrives, also to show a near miss.</summary>
public sealed class EnemyProjectileCameraFollower(Character enemy) : MatchProjectileCameraFollower(enemy)
{
    private const double MostSecondsOfMiss = 1.6; // a projectile that falls into the depths is not waited for
    private const double SecondsOverhead = 0.4; // a shot over the player lands out of view
    private const double MostSecondsToHit = 0.8; // for the last metres; a slower projectile has just missed the player
    private const double DelayAfterMiss = 0.3;
    private const double DelayAfterStranger = 0.8; // another target was hit

    protected override async Task Follow(Projectile projectile, bool isWorthIt, CamerasController cameras, CancellationToken cancel)
    {
        var hasCome = false;
        IAttributable? struck = null;
        projectile.OnHitDamageableTarget += Strike;
        try
        {
            using var arrival = When(projectile, CameraTrigger.BeforePlayer, () =>
            {
                hasCome = true;
                cameras.SetPlayerHitCameraActive();
            });
            cameras.SetEnemyProjectileCameraActive(projectile);
            var coming = Wait.While(() => !hasCome && projectile.Live is { IsFly: true }, cancel);
            if (isWorthIt) await coming;
            else await Wait.AtMost(MostSecondsOfMiss, coming, Clock.Scaled);
            if (hasCome) await Wait.AtMost(isWorthIt ? MostSecondsToHit : SecondsOverhead, WaitForEnd(projectile, cancel), Clock.Scaled);
        }
        finally { projectile.OnHitDamageableTarget -= Strike; }
        if (struck is not Player) await Wait.Seconds(struck is null ? DelayAfterMiss : DelayAfterStranger, cancel: cancel);

        void Strike(Projectile landed, IAttributable target) => struck = target;
    }
}
