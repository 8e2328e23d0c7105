using Farshot.Engine.Storage;
using Newtonsoft.Json;

namespace Farshot.Game.Config.Remote;

/// <summary>A debug copy of a settings class, which testers edit as JSON. It is kept in the preferences.</summary>
public abstract class DebugCopy
{
    public abstract string Name { get; }

    /// <summary>The copy as JSON.</summary>
    public abstract string Export(Preferences preferences);

    /// <summary>Replaces the copy. JSON that does not fit the class is logged and changes nothing.</summary>
    public abstract bool TryImport(string json);

    /// <summary>Replaces the copy by the served values, or by the defaults of the build.</summary>
    public abstract void Reset(RemoteConfigsManager? served = null);

    public abstract void Save(Preferences preferences);
}

/// <param name="key">The preference that stores the copy.</param>
public sealed class DebugCopy<T>(string key) : DebugCopy where T : class, new()
{
    private T? copy;

    public override string Name => typeof(T).Name;

    public T Get(Preferences preferences) =>
        copy ??= preferences.Get(key, null) is { Length: > 0 } stored && RemoteConfigsManager.Make<T>(stored, key) is { } known ? known : new();

    public override string Export(Preferences preferences) => JsonConvert.SerializeObject(Get(preferences), Formatting.Indented);

    public override bool TryImport(string json)
    {
        if (RemoteConfigsManager.Make<T>(json, "the debug copy") is not { } made) return false;
        copy = made;
        return true;
    }

    public override void Reset(RemoteConfigsManager? served = null) => copy = served?.Get<T>() ?? new();

    public override void Save(Preferences preferences)
    {
        if (copy is not null) preferences.SetRecord(key, copy);
    }
}
