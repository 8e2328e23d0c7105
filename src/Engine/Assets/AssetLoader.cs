namespace Farshot.Engine.Assets;

/// <summary>How one kind of asset gets into memory.</summary>
/// <param name="load">Makes the asset of a name, on any thread. Its errors name the file.</param>
public sealed class AssetLoader<T>(Func<string, T> load) where T : class
{
    /// <summary>What stands in for an asset that cannot be loaded. Without one, loading fails.</summary>
    public T? Placeholder { get; init; }

    public T Load(string name) => load(name);
}
