using Farshot.Engine;

namespace Farshot.Game.Core.Pooling;

/// <summary>A pool for each template. What waits in them outlives the scene in which it was used.</summary>
public sealed class PoolManager(World world)
{
    private readonly Dictionary<SceneObject, Pool> pools = [];

    /// <param name="allocate">How many objects are made beforehand when the pool is new.</param>
    public Pool GetOrCreatePool(SceneObject blueprint, int allocate = 5)
    {
        if (pools.TryGetValue(blueprint, out var known)) return known;
        Pool pool = new(world, blueprint.Clone);
        pools.Add(blueprint, pool);
        pool.Prepare(allocate);
        return pool;
    }

    /// <summary>Gives up what waits to be used again.</summary>
    public void Clear()
    {
        foreach (var pool in pools.Values) pool.Clear();
    }
}
