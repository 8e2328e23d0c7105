using Farshot.Engine.Storage;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// The settings of one larger feature. While its debug mode is on, copies that are kept among the preferences take the place of
/// the real ones: whoever tries the feature out changes them and sees at once what happens.
/// </summary>
public abstract class AbstractConfigsProvider(RemoteConfigsManager configs, Preferences preferences)
{
    private readonly Dictionary<Type, object> copies = [];

    public bool DebugMode
    {
        get => preferences.Get(DebugKey, false);
        set => preferences.Set(DebugKey, value);
    }

    /// <summary>The settings of which there are copies, and the preference in which each is kept.</summary>
    public virtual IReadOnlyDictionary<Type, string> DebugConfigs { get; } = new Dictionary<Type, string>();

    /// <summary>The preference that keeps whether the debug mode is on.</summary>
    protected abstract string DebugKey { get; }

    /// <summary>The served item of a class; what the class says without it when none is served.</summary>
    public T ProvideRemoteConfigOrDefault<T>() where T : class, new() => (DebugMode ? ProvideDebugConfig<T>() : null) ?? configs.Get<T>();

    /// <summary>One of several served versions of the same settings, by its number.</summary>
    public T ProvideRemoteConfigVariant<T, TStorage>(int index) where T : class where TStorage : RemoteConfigsStorage<T>, new() =>
        ProvideRemoteConfigOrDefault<TStorage>().GetVariation(index);

    /// <summary>Settings that come with the game and are not served.</summary>
    public T ProvideLocalConfig<T>() where T : class, new() => ProvideRemoteConfigOrDefault<T>();

    /// <summary>The copy of some settings, whether the debug mode is on or not; null when they have none.</summary>
    public T? ProvideDebugConfig<T>() where T : class, new()
    {
        if (!DebugConfigs.TryGetValue(typeof(T), out var key)) return null;
        if (copies.TryGetValue(typeof(T), out var known)) return (T)known;
        var copy = preferences.GetRecord(key, new T());
        copies.Add(typeof(T), copy);
        return copy;
    }

    /// <summary>Keeps the copies as they are now, for the next start.</summary>
    public void SaveDebugConfigs()
    {
        foreach (var (type, copy) in copies) preferences.SetRecord(DebugConfigs[type], copy);
    }
}
