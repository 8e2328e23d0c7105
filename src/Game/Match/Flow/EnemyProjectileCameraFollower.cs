using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;

namespace Farshot.Game.Match.Flow;

/// <summary>Flies with an opponent's shot to where it lands: the player should see what he was spared.</summary>
public sealed class EnemyProjectileCameraFollower(Character enemy) : MatchProjectileCameraFollower(enemy)
{
    private const double MostSecondsOfMiss = 1.6; // one that falls into the deep is not awaited

    /// <summary>How long a hit is looked at, and a miss, in seconds.</summary>
    public double DelayAfterHit { get; init; }
    public double DelayAfterMiss { get; init; } = 0.3;

    protected override async Task Follow(Projectile projectile, bool isWorthIt, ICamerasController cameras, CancellationToken cancel)
    {
        using var arrival = isWorthIt ? When(projectile, CameraTrigger.BeforePlayer, cameras.SetPlayerHitCameraActive) : null;
        cameras.SetEnemyProjectileCameraActive(projectile);
        if (isWorthIt) await WaitForEnd(projectile, cancel);
        else await Wait.AtMost(MostSecondsOfMiss, WaitForEnd(projectile, cancel), Clock.Scaled);
        await Wait.Seconds(projectile.Live is { IsHitDamageable: true } ? DelayAfterHit : DelayAfterMiss, cancel: cancel);
    }
}
