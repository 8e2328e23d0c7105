using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Core.Pooling;

/// <summary>Spawns short visual effects from pools and returns them after their last particle.</summary>
/// <param name="place">Parent of the effects; they go with its scene.</param>
/// <param name="prewarm">Number of objects of each effect created in advance.</param>
/// <param name="maxLifetime">Seconds after which an effect is returned in any case.</param>
public sealed class PooledVfxSpawner(SceneObject place, FrameTime time, int prewarm, float maxLifetime)
{
    private PoolManager? pools;

    public void Prewarm(IEnumerable<SceneObject> templates)
    {
        foreach (var template in templates) PoolOf(template);
    }

    /// <param name="normal">The effect's up direction.</param>
    public void Spawn(SceneObject template, Vector3 position, Vector3 normal)
    {
        var pool = PoolOf(template);
        var effect = pool.Take(place);
        effect.Transform.WorldPosition = position;
        effect.Transform.WorldRotation = Turn.Between(Vector3.UnitY, normal);
        Play(effect, pool).Forget();
    }

    /// <summary>Destroys all idle effects.</summary>
    public void Clear() => pools?.Clear();

    private async Task Play(SceneObject effect, Pool pool)
    {
        var particles = effect.GetAllInTree<ParticleSystem>(inactive: false);
        foreach (var system in particles) system.Play(withBelow: false);
        var end = time.Scaled + maxLifetime;
        await Wait.Until(() => time.Scaled >= end || !particles.Exists(static system => system.IsAliveAlone));
        pool.Return(effect);
    }

    private Pool PoolOf(SceneObject template) => (pools ??= new(place.World!)).GetOrCreatePool(template, prewarm);
}
