using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Core.Pooling;

/// <summary>Plays short effects in the world and uses their objects again when the last particle is gone.</summary>
/// <param name="place">The effects stand below this object and go with its scene.</param>
/// <param name="prewarm">How many of each effect are made beforehand.</param>
/// <param name="maxLifetime">Seconds after which an effect goes, even if it still lives.</param>
public sealed class PooledVfxSpawner(SceneObject place, FrameTime time, int prewarm, float maxLifetime)
{
    private PoolManager? pools;

    public void Prewarm(IEnumerable<SceneObject> templates)
    {
        foreach (var template in templates) PoolOf(template);
    }

    /// <param name="normal">Where the effect's up points.</param>
    public void Spawn(SceneObject template, Vector3 position, Vector3 normal)
    {
        var pool = PoolOf(template);
        var effect = pool.Take(place);
        effect.Transform.WorldPosition = position;
        effect.Transform.WorldRotation = Turn.Between(Vector3.UnitY, normal);
        Play(effect, pool).Forget();
    }

    /// <summary>Gives up what waits to be used again.</summary>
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
