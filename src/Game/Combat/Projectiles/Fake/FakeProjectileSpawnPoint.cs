using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Projectiles.Fake;

/// <summary>Attachment point on a body for a projectile that is stuck there from the start of a match.</summary>
public sealed class FakeProjectileSpawnPoint : Component
{
    [Inject] private readonly RandomSource random = null!;

    public bool IsFree { get; set; } = true;

    /// <summary>Attaches a projectile in the next frame, after the body has taken its pose.</summary>
    public async Task SetProjectile(Projectile projectile, FakeProjectilesGroup look)
    {
        await Wait.NextFrame(WhileAlive);
        if (projectile.IsDestroyed) return;
        projectile.Follow(Object, Vector3.Zero, look.RandomXRotation ? Turn.ByAngles(random.Range(0, 360), 0) : Quaternion.Identity);
        IsFree = false;
    }
}
