using Farshot.Engine;

namespace Farshot.Game.Core.Pooling;

/// <summary>Object pools by template. Idle objects outlive the scene in which they were used.</summary>
public sealed class PoolManager(World world)
{
    private readonly Dictionary<SceneObject, Pool> pools = [];

    /// <param name="allocate">Number of objects created in advance for a new pool.</param>
    public Pool GetOrCreatePool(SceneObject blueprint, int allocate = 5)
    {
        if (pools.TryGetValue(blueprint, out var known)) return known;
        Pool pool = new(world, blueprint.Clone);
        pools.Add(blueprint, pool);
        pool.Prepare(allocate);
        return pool;
    }

    /// <summary>Destroys all idle objects.</summary>
    public void Clear()
    {
        foreach (var pool in pools.Values) pool.Clear();
    }
}
