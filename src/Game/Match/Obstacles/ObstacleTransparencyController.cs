using Farshot.Engine;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Obstacles;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Obstacles;

/// <summary>Makes the crates around its fighter transparent while the fighter is being shot at, so that the hit is visible.</summary>
public sealed class ObstacleTransparencyController : Component
{
    private const int MostObstacles = 10;
    private const float Radius = 3; // metres
    private const double Interval = 0.25; // seconds; a hit may throw the fighter behind other crates
    private const double SecondsAfterShot = 3;

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private readonly List<Shape> near = [];
    private readonly SeeThroughCrates seeThrough = new();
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
        seeThrough.Clear();
    }

    private void MakeSeeThrough()
    {
        physics.OverlapSphere(Transform.WorldPosition, Radius, near, layers.Mask(LayerNames.PhysicObstacle));
        foreach (var obstacle in near.Take(MostObstacles)) seeThrough.Add(obstacle);
    }
}
