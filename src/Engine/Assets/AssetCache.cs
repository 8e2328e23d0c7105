using Farshot.Engine.Audio;
using Farshot.Engine.Canvas;
using Farshot.Engine.Models;

namespace Farshot.Engine.Assets;

/// <summary>
/// Everything that is loaded, once: whoever asks for the same name shares the same asset. Assets are named by their path
/// below the folder "assets": <c>await assets.Load&lt;Model&gt;("models/weapons/bow.glb")</c>. Loading runs beside the
/// frames, a few at a time, so that a screen can move over it. What failed is not kept: the next to ask tries again.
/// </summary>
public sealed class AssetCache(FrameTime time)
{
    private const int MostAtOnce = 2; // the game needs the other cores
    private static readonly int MostInHurry = Math.Max(MostAtOnce, Environment.ProcessorCount - 1);
    private const double SecondsKept = 5; // what one screen gives back, the next may want

    private readonly Dictionary<Type, object> loaders = new()
    {
        [typeof(Model)] = new AssetLoader<Model>(static name => ModelImporter.Load(AssetFolder.PathOf(name))) { Placeholder = MissingModel.Make() },
        [typeof(Sound)] = new AssetLoader<Sound>(static name => Sound.Load(AssetFolder.PathOf(name))) { Placeholder = Sound.Silence },
        [typeof(Picture)] = new AssetLoader<Picture>(static name => PhotoPicture.Load(AssetFolder.PathOf(name))) { Placeholder = PhotoPicture.Missing },
        [typeof(string)] = new AssetLoader<string>(static name => File.ReadAllText(AssetFolder.PathOf(name))),
    };

    private readonly Dictionary<(Type Type, string Name), Asset> assets = [];
    private readonly HashSet<string> missing = [];
    private readonly List<(Asset Asset, TaskCompletionSource Turn)> waiting = [];
    private int working;

    /// <summary>How many assets are in memory or on their way.</summary>
    public int Count => assets.Count;

    /// <summary>How many claims there are on all of them.</summary>
    public int References => assets.Values.Sum(static asset => asset.References);

    /// <summary>Loads with all cores but one, while nothing else matters: behind a loading screen.</summary>
    public bool IsHurried { get; set; }

    /// <summary>Teaches the cache another kind of asset, or another way to load a kind.</summary>
    public void Add<T>(AssetLoader<T> loader) where T : class => loaders[typeof(T)] = loader;

    /// <summary>Loads beside the frames. Fails for everybody who waits for the asset, unless its kind has a placeholder.</summary>
    /// <param name="priority">Who goes first when many wait. Asked for twice, the more urgent one counts.</param>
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

    /// <summary>Loads on the spot and holds up the frame: for small things, tools and tests.</summary>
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

    /// <summary>Lets go of what nobody has used for some seconds.</summary>
    /// <param name="isAtOnce">Does not wait for those seconds: a new scene has taken what it wants, and nobody will miss the rest.</param>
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
        : throw new InvalidOperationException($"Nothing tells the cache how to load a {typeof(T).Name}.");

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
            else (loaded as IDisposable)?.Dispose(); // somebody could not wait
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
        var next = waiting.MaxBy(static entry => entry.Asset.Priority); // of equals, whoever came first
        waiting.Remove(next);
        return next.Turn;
    }

    /// <summary>Puts the placeholder in an asset's place, if its kind has one, and forgets the asset for the next who asks.</summary>
    private bool Replace<T>(Asset<T> asset, Exception error) where T : class
    {
        assets.Remove((typeof(T), asset.Name));
        if (LoaderOf<T>().Placeholder is not { } placeholder) return false;
        (asset.Value, asset.IsPlaceholder) = (placeholder, true);
        if (missing.Add(asset.Name)) Log.Error($"A placeholder stands in for {asset.Name}", error);
        return true;
    }
}
