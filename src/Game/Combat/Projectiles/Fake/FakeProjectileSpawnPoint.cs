using System.Numerics;
using Farshot.Engine;

namespace Farshot.Game.Combat.Projectiles.Fake;

/// <summary>A place on a body where a projectile may stick from the beginning.</summary>
public sealed class FakeProjectileSpawnPoint : Component
{
    [Inject] private readonly RandomSource random = null!;

    public bool IsFree { get; set; } = true;

    public Projectile? Projectile { get; private set; }

    /// <summary>Puts a projectile there in the next frame, when the body has taken its pose.</summary>
    public async Task SetProjectile(Projectile projectile, FakeProjectilesGroup look)
    {
        Projectile = projectile;
        await Wait.NextFrame(WhileAlive);
        if (projectile.IsDestroyed) return;
        var turn = Quaternion.Identity;
        if (look.RandomXRotation) turn = Turn.ByAngles(random.Range(0, 360), 0);
        else if (look.AlignWithY) turn = Quaternion.Conjugate(Transform.WorldRotation) * Turn.Between(Vector3.UnitY, Transform.Forward);
        projectile.Follow(Object, look.LocalOffset, turn);
        IsFree = false;
    }
}
