namespace Farshot.Engine.Assets;

/// <summary>Asset references that are released together, as those of a scene or a screen.</summary>
public sealed class AssetClaims(AssetCache assets) : IDisposable
{
    private readonly List<IDisposable> claims = [];
    private bool isDisposed;

    /// <summary>Loads an asset and keeps the reference. After the disposal it is released at once.</summary>
    public async Task<AssetHandle<T>> Load<T>(string name, CancellationToken cancel = default, AssetPriority priority = AssetPriority.Immediate) where T : class
    {
        var handle = await assets.Load<T>(name, cancel, priority);
        if (isDisposed)
        {
            handle.Dispose();
            throw new OperationCanceledException($"{name} is no longer wanted.");
        }
        claims.Add(handle);
        return handle;
    }

    /// <summary>Releases everything when a component is destroyed.</summary>
    public void OwnedBy(Component owner) => owner.WhileAlive.Register(Dispose);

    public void Dispose()
    {
        isDisposed = true;
        foreach (var claim in claims) claim.Dispose();
        claims.Clear();
    }
}
