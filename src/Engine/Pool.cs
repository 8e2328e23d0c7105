namespace Farshot.Engine;

/// <summary>
/// An object pool for one template. Idle objects wait, switched off, in the persistent scene, so they outlive the scene in
/// which they were last used.
/// </summary>
public sealed class Pool(World world, Func<SceneObject> build)
{
    private readonly Stack<SceneObject> idle = new();

    /// <summary>An idle object, or a new one, active under the given parent.</summary>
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

    /// <summary>Takes an object back. False, and nothing happens, when it is gone or was returned already.</summary>
    public bool Return(SceneObject used)
    {
        if (used.IsDestroyed || idle.Contains(used)) return false;
        used.Active = false;
        used.MoveTo(world.Persistent, keepWorldPlace: false);
        idle.Push(used);
        return true;
    }

    /// <summary>Creates idle objects in advance, so that none is built in the middle of a duel.</summary>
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
