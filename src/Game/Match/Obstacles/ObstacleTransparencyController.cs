using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Obstacles;

/// <summary>Makes the crates around its fighter transparent while the fighter is being shot at, so that the hit is visible.</summary>
public sealed class ObstacleTransparencyController : Component
{
    private const int MostObstacles = 10;
    private const float FadeSeconds = 0.2f;
    private const float Radius = 3; // metres
    private const double Interval = 0.25; // seconds; a hit may throw the fighter behind other crates
    private const double SecondsAfterShot = 3;

    /// <summary>Dark, since the bright fittings of a crate would stand out of its transparent wood.</summary>
    private static readonly Color Glass = new(0.4f, 0.4f, 0.4f, 0.25f);

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private readonly List<Shape> near = [];
    private readonly List<MeshRenderer> seeThrough = [];
    private HeldWeapon? weapon;

    public required Character Shooter { get; set; }

    protected override void OnStart() => weapon = new(Shooter, held => held.OnShotStarted += HandleShot, held => held.OnShotStarted -= HandleShot);
    protected override void OnDestroy() => weapon?.Dispose();

    private void HandleShot(Projectile shot) => Watch(shot).Forget();

    private async Task Watch(Projectile shot)
    {
        for (var left = SecondsAfterShot; left > 0; left -= shot.Live is { IsFly: true } ? 0 : Interval)
        {
            MakeSeeThrough();
            await Wait.Seconds(Interval, cancel: WhileAlive);
        }
        foreach (var obstacle in seeThrough)
            if (!obstacle.IsDestroyed) obstacle.TintTo(Color.White, FadeSeconds);
        seeThrough.Clear();
    }

    private void MakeSeeThrough()
    {
        physics.OverlapSphere(Transform.WorldPosition, Radius, near, layers.Mask(LayerNames.PhysicObstacle));
        foreach (var obstacle in near.Take(MostObstacles).Select(static shape => shape.Object.Get<MeshRenderer>()).OfType<MeshRenderer>())
        {
            if (seeThrough.Contains(obstacle)) continue;
            seeThrough.Add(obstacle);
            obstacle.TintTo(Glass, FadeSeconds);
        }
    }
}
