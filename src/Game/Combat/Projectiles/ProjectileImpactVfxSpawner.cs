using System.Numerics;
using Farshot.Engine;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Pooling;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Pooled particle effects for projectile impacts, by surface: water, earth, splinters, snow.</summary>
public sealed class ProjectileImpactVfxSpawner : Component
{
    private const int Prewarm = 3; // instances of each effect, created in advance
    private const float MaxLifetime = 2; // seconds

    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly FrameTime time = null!;

    private PooledVfxSpawner? spawner;

    public SceneObject? WaterVfx { get; set; }

    /// <summary>Effect templates by the surface name of the collision shapes.</summary>
    public IReadOnlyDictionary<string, SceneObject> SurfaceVfx { get; set; } = new Dictionary<string, SceneObject>();

    protected override void OnEnable()
    {
        spawner ??= new(Object.Root, time, Prewarm, MaxLifetime);
        spawner.Prewarm(SurfaceVfx.Values.Append(WaterVfx).OfType<SceneObject>());
        events.Subscribe<AnyWaterHitEvent>(OnWaterHit);
        events.Subscribe<AnyGroundHitEvent>(OnGroundHit);
    }

    protected override void OnDisable()
    {
        events.Unsubscribe<AnyWaterHitEvent>(OnWaterHit);
        events.Unsubscribe<AnyGroundHitEvent>(OnGroundHit);
    }

    protected override void OnDestroy() => spawner?.Clear();

    private void OnWaterHit(AnyWaterHitEvent hit) => Spawn(WaterVfx, hit.Point, hit.Normal);

    private void OnGroundHit(AnyGroundHitEvent hit) => Spawn(SurfaceVfx.GetValueOrDefault(hit.Surface), hit.Point, hit.Normal);

    private void Spawn(SceneObject? effect, Vector3 point, Vector3 normal)
    {
        if (effect is not null) spawner!.Spawn(effect, point, normal);
    }
}
