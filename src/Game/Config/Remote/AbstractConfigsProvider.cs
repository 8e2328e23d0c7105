using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.Config.Remote;

/// <summary>
/// Base of the settings providers of larger features. In debug mode, copies stored in the preferences replace the real
/// settings, so that a tester can change them and see the result at once.
/// </summary>
public abstract class AbstractConfigsProvider(RemoteConfigsManager configs, Preferences preferences)
{
    private readonly HashSet<Type> known = [];
    private readonly Dictionary<object, object> checkedVariants = [];

    public bool DebugMode
    {
        get => preferences.Get(DebugKey, false);
        set => preferences.Set(DebugKey, value);
    }

    /// <summary>The debug copies, which replace the served settings of their class in debug mode.</summary>
    public abstract IReadOnlyList<DebugCopy> DebugCopies { get; }

    /// <summary>Preference key of the debug mode's switch.</summary>
    protected abstract string DebugKey { get; }

    /// <summary>The served settings of a class, or its default values.</summary>
    public T ProvideRemoteConfigOrDefault<T>() where T : class, new()
    {
        if (known.Add(typeof(T)) && !configs.IsServed<T>()) Log.Warning($"Config type {typeof(T).Name} not found in remote configs");
        return (DebugMode ? ProvideDebugConfig<T>() : null) ?? configs.Get<T>();
    }

    /// <summary>One of several served variants of the same settings, by index.</summary>
    public T ProvideRemoteConfigVariant<T, TStorage>(int index) where T : class where TStorage : RemoteConfigsStorage<T>, new() =>
        ProvideRemoteConfigOrDefault<TStorage>().GetVariation(index);

    /// <summary>One of several served variants, or the built-in settings if it has a fault. The fault is logged once.</summary>
    /// <param name="findFault">Describes the fault of a variant; null if there is none.</param>
    public T ProvideRemoteConfigVariant<T, TStorage>(int index, Func<T, string?> findFault) where T : class where TStorage : RemoteConfigsStorage<T>, new()
    {
        var served = ProvideRemoteConfigVariant<T, TStorage>(index);
        if (checkedVariants.TryGetValue(served, out var usable)) return (T)usable;
        var fault = findFault(served);
        if (fault is not null) Log.Error($"[RemoteConfigs] {typeof(TStorage).Name}: {fault}; the built-in settings count");
        checkedVariants.Add(served, usable = fault is null ? served : new TStorage().GetVariation(0));
        return (T)usable;
    }

    /// <summary>Settings that are part of the build and not served.</summary>
    public T ProvideLocalConfig<T>() where T : class, new() => ProvideRemoteConfigOrDefault<T>();

    /// <summary>The debug copy of some settings, whether the debug mode is on or not; null when the class has none.</summary>
    public T? ProvideDebugConfig<T>() where T : class, new() => DebugCopies.OfType<DebugCopy<T>>().FirstOrDefault()?.Get(preferences);

    /// <summary>Stores the present debug copies in the preferences.</summary>
    public void SaveDebugConfigs()
    {
        foreach (var copy in DebugCopies) copy.Save(preferences);
    }
}
