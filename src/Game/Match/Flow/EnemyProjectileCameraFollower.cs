using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Flow;

/// <summary>Flies with an opponent's shot and looks at the player when it comes to him: he should see what he was spared.</summary>
public sealed class EnemyProjectileCameraFollower(Character enemy) : MatchProjectileCameraFollower(enemy)
{
    private const double MostSecondsOfMiss = 1.6; // one that falls into the deep is not awaited

    /// <summary>How long a hit is looked at, a miss, and somebody else who was in the way. In seconds.</summary>
    public double DelayAfterHit { get; init; }
    public double DelayAfterMiss { get; init; } = 0.3;
    public double DelayAfterStranger { get; init; } = 0.8;

    protected override async Task Follow(Projectile projectile, bool isWorthIt, ICamerasController cameras, CancellationToken cancel)
    {
        IAttributable? struck = null;
        projectile.OnHitDamageableTarget += Strike;
        try
        {
            using var arrival = When(projectile, CameraTrigger.BeforePlayer, cameras.SetPlayerHitCameraActive);
            cameras.SetEnemyProjectileCameraActive(projectile);
            if (isWorthIt) await WaitForEnd(projectile, cancel);
            else await Wait.AtMost(MostSecondsOfMiss, WaitForEnd(projectile, cancel), Clock.Scaled);
        }
        finally { projectile.OnHitDamageableTarget -= Strike; }
        await Wait.Seconds(struck switch { null => DelayAfterMiss, Player => DelayAfterHit, _ => DelayAfterStranger }, cancel: cancel);

        void Strike(Projectile landed, IAttributable target) => struck = target;
    }
}
