namespace Farshot.Engine;

/// <summary>Object pool of one template. Idle objects are disabled in the persistent scene, so that they outlive the scene in which they were used.</summary>
public sealed class Pool(World world, Func<SceneObject> build)
{
    private readonly Stack<SceneObject> idle = new();

    /// <summary>Returns an idle object or a new one, enabled under the given parent.</summary>
    public SceneObject Take(SceneObject parent)
    {
        while (idle.TryPop(out var used))
        {
            if (used.IsDestroyed) continue;
            used.MoveTo(parent, keepWorldPlace: false);
            used.Active = true;
            return used;
        }
        var made = build();
        parent.Children.Add(made);
        return made;
    }

    /// <summary>Returns an object to the pool. False if it has been destroyed or returned already.</summary>
    public bool Return(SceneObject used)
    {
        if (used.IsDestroyed || idle.Contains(used)) return false;
        used.Active = false;
        used.MoveTo(world.Persistent, keepWorldPlace: false);
        idle.Push(used);
        return true;
    }

    /// <summary>Creates idle objects in advance, so that none has to be created during a duel.</summary>
    public void Prepare(int count)
    {
        while (idle.Count < count)
        {
            var made = build();
            made.Active = false;
            world.Persistent.Children.Add(made);
            idle.Push(made);
        }
    }

    public void Clear()
    {
        foreach (var used in idle) used.Destroy();
        idle.Clear();
    }
}
