namespace Farshot.Engine.Assets;

/// <summary>
/// Reference-counted cache of loaded assets: requests for the same name share one asset. Assets are named by their path
/// below the folder "assets": <c>await assets.Load&lt;Model&gt;("models/weapons/bow.glb")</c>. Loading runs on other threads,
/// a few at a time. A failed load is not kept: the next request tries again.
/// </summary>
public sealed class AssetCache(FrameTime time)
{
    private const int MostAtOnce = 2; // the game needs the other cores
    private const double SecondsKept = 5; // the next screen may need what the last one released

    private readonly Dictionary<Type, object> loaders = new()
    {
        [typeof(string)] = new AssetLoader<string>(static name => File.ReadAllText(AssetFolder.PathOf(name))),
    };

    private readonly Dictionary<(Type Type, string Name), Asset> assets = [];
    private readonly HashSet<string> missing = [];
    private readonly List<(Asset Asset, TaskCompletionSource Turn)> waiting = [];
    private int working;

    /// <summary>Number of assets that are loaded or being loaded.</summary>
    public int Count => assets.Count;

    /// <summary>Total number of references to all assets.</summary>
    public int References => assets.Values.Sum(static asset => asset.References);

    /// <summary>Loads <see cref="MostInHurry"/> assets at once, for loading screens.</summary>
    public bool IsHurried { get; set; }

    /// <summary>By default all cores but one.</summary>
    public int MostInHurry { get; set; } = Math.Max(MostAtOnce, Environment.ProcessorCount - 1);

    /// <summary>Registers the loader of an asset type; a later one replaces it.</summary>
    public void Add<T>(AssetLoader<T> loader) where T : class => loaders[typeof(T)] = loader;

    /// <summary>Loads an asset on other threads. A failure reaches every caller that waits for it, unless the type has a placeholder.</summary>
    /// <param name="priority">Order in the queue. Of two requests for one asset the more urgent counts.</param>
    public async Task<AssetHandle<T>> Load<T>(string name, CancellationToken cancel = default, AssetPriority priority = AssetPriority.Immediate) where T : class
    {
        cancel.ThrowIfCancellationRequested();
        var asset = Find<T>(name);
        if (asset.Priority < priority) asset.Priority = priority;
        AssetHandle<T> handle = new(asset);
        try
        {
            await (asset.Loading ??= Fetch(asset));
            cancel.ThrowIfCancellationRequested();
            return handle;
        }
        catch
        {
            handle.Dispose();
            throw;
        }
    }

    /// <summary>Loads synchronously, which blocks the frame: only for small assets, tools and tests.</summary>
    public AssetHandle<T> LoadNow<T>(string name) where T : class
    {
        var asset = Find<T>(name);
        if (asset.Value is null)
        {
            try { asset.Value = LoaderOf<T>().Load(name); }
            catch (Exception error) when (Replace(asset, error)) { }
            asset.Loading ??= Task.CompletedTask;
        }
        return new(asset);
    }

    /// <summary>Frees assets that have been unused for some seconds.</summary>
    /// <param name="isAtOnce">Does not wait for those seconds: after a new scene has taken what it needs.</param>
    public void FreeUnused(bool isAtOnce = false)
    {
        var latest = time.Unscaled - (isAtOnce ? 0 : SecondsKept);
        foreach (var (key, asset) in assets)
        {
            if (asset.References > 0) asset.UnusedSince = null;
            else if ((asset.UnusedSince ??= time.Unscaled) <= latest && asset.Loading is { IsCompleted: true })
            {
                assets.Remove(key);
                asset.Free();
            }
        }
    }

    private AssetLoader<T> LoaderOf<T>() where T : class => loaders.TryGetValue(typeof(T), out var loader)
        ? (AssetLoader<T>)loader
        : throw new InvalidOperationException($"No loader is registered for assets of the type {typeof(T).Name}.");

    private Asset<T> Find<T>(string name) where T : class
    {
        if (assets.TryGetValue((typeof(T), name), out var known)) return (Asset<T>)known;
        Asset<T> asset = new(name);
        assets.Add((typeof(T), name), asset);
        return asset;
    }

    private async Task Fetch<T>(Asset<T> asset) where T : class
    {
        var loader = LoaderOf<T>();
        if (working < (IsHurried ? MostInHurry : MostAtOnce)) working++;
        else
        {
            TaskCompletionSource turn = new();
            waiting.Add((asset, turn));
            await turn.Task;
        }
        try
        {
            var loaded = await Wait.Work(() => loader.Load(asset.Name));
            if (asset.Value is null) asset.Value = loaded;
            else (loaded as IDisposable)?.Dispose(); // loaded synchronously in the meantime
        }
        catch (Exception error) when (Replace(asset, error)) { }
        finally
        {
            if (waiting.Count == 0) working--;
            else TakeNext().SetResult();
        }
    }

    private TaskCompletionSource TakeNext()
    {
        var next = waiting.MaxBy(static entry => entry.Asset.Priority); // the first of equals
        waiting.Remove(next);
        return next.Turn;
    }

    /// <summary>Substitutes the placeholder for a failed asset, if its type has one, and removes the entry so that the next request tries again.</summary>
    private bool Replace<T>(Asset<T> asset, Exception error) where T : class
    {
        assets.Remove((typeof(T), asset.Name));
        if (LoaderOf<T>().Placeholder is not { } placeholder) return false;
        (asset.Value, asset.IsPlaceholder) = (placeholder, true);
        if (missing.Add(asset.Name)) Log.Error($"A placeholder stands in for {asset.Name}", error);
        return true;
    }
}
