using Farshot.Engine;

namespace Farshot.Game.Core.Registry;

/// <summary>
/// Service locator for scene objects: a scene registers an object under a type and an id; services look it up, or subscribe to later
/// registrations.
/// </summary>
public sealed class DataManager
{
    private readonly Dictionary<(Type Type, string Id), object> objects = [];
    private readonly Dictionary<(Type Type, string Id), List<Action<object>>> listeners = [];

    public void SetData<T>(string id, T value) where T : class
    {
        objects[(typeof(T), id)] = value;
        if (!listeners.TryGetValue((typeof(T), id), out var list)) return;
        foreach (var listener in list.ToArray()) listener(value);
    }

    /// <summary>The live object registered last under a type and id, or null.</summary>
    public T? GetData<T>(string id) where T : class => (objects.GetValueOrDefault((typeof(T), id)) as T).Live;

    /// <summary>Calls the listener for every later registration, until the result is disposed.</summary>
    public IDisposable SubscribeToDataUpdates<T>(string id, Action<T> listener) where T : class
    {
        if (!listeners.TryGetValue((typeof(T), id), out var list)) listeners.Add((typeof(T), id), list = []);
        Action<object> call = value => listener((T)value);
        list.Add(call);
        return new Release(() => list.Remove(call));
    }

    /// <summary>Removes an object, unless another one has replaced it.</summary>
    public void RemoveData<T>(string id, T value) where T : class
    {
        if (objects.TryGetValue((typeof(T), id), out var current) && ReferenceEquals(current, value)) objects.Remove((typeof(T), id));
    }

    /// <summary>Whether a live object of any type is registered under an id.</summary>
    public bool IsSet(string id)
    {
        foreach (var (key, value) in objects)
            if (key.Id == id && value.Live is not null) return true;
        return false;
    }

    public async Task WaitUntilSet(IEnumerable<string> ids, CancellationToken cancel = default)
    {
        foreach (var id in ids) await Wait.Until(() => IsSet(id), cancel);
    }
}
