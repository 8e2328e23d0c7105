using Farshot.Engine.Storage;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// Base of the settings providers of larger features. In debug mode, copies stored in the preferences replace the real
/// settings, so that a tester can change them and see the result at once.
/// </summary>
public abstract class AbstractConfigsProvider(RemoteConfigsManager configs, Preferences preferences)
{
    private readonly Dictionary<Type, object> copies = [];

    public bool DebugMode
    {
        get => preferences.Get(DebugKey, false);
        set => preferences.Set(DebugKey, value);
    }

    /// <summary>The settings classes with a debug copy, and the preference key of each.</summary>
    public virtual IReadOnlyDictionary<Type, string> DebugConfigs { get; } = new Dictionary<Type, string>();

    /// <summary>Preference key of the debug mode's switch.</summary>
    protected abstract string DebugKey { get; }

    /// <summary>The served settings of a class, or its default values.</summary>
    public T ProvideRemoteConfigOrDefault<T>() where T : class, new() => (DebugMode ? ProvideDebugConfig<T>() : null) ?? configs.Get<T>();

    /// <summary>One of several served variants of the same settings, by index.</summary>
    public T ProvideRemoteConfigVariant<T, TStorage>(int index) where T : class where TStorage : RemoteConfigsStorage<T>, new() =>
        ProvideRemoteConfigOrDefault<TStorage>().GetVariation(index);

    /// <summary>Settings that are part of the build and not served.</summary>
    public T ProvideLocalConfig<T>() where T : class, new() => ProvideRemoteConfigOrDefault<T>();

    /// <summary>The debug copy of some settings, whether the debug mode is on or not; null when the class has none.</summary>
    public T? ProvideDebugConfig<T>() where T : class, new()
    {
        if (!DebugConfigs.TryGetValue(typeof(T), out var key)) return null;
        if (copies.TryGetValue(typeof(T), out var known)) return (T)known;
        var copy = preferences.GetRecord(key, new T());
        copies.Add(typeof(T), copy);
        return copy;
    }

    /// <summary>Stores the present debug copies in the preferences.</summary>
    public void SaveDebugConfigs()
    {
        foreach (var (type, copy) in copies) preferences.SetRecord(DebugConfigs[type], copy);
    }
}
