namespace Farshot.Engine.Assets;

/// <summary>Loader for one asset type.</summary>
/// <param name="load">Loads the asset of a name, on any thread. Its errors name the file.</param>
public sealed class AssetLoader<T>(Func<string, T> load) where T : class
{
    /// <summary>Substitute for assets that fail to load. Without one, the load throws.</summary>
    public T? Placeholder { get; init; }

    public T Load(string name) => load(name);
}
