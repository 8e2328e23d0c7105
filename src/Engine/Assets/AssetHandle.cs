namespace Farshot.Engine.Assets;

/// <summary>A reference to a loaded asset. The asset stays in memory until every handle to it is disposed.</summary>
public sealed class AssetHandle<T> : IDisposable where T : class
{
    private readonly Asset<T> asset;
    private bool isDisposed;

    internal AssetHandle(Asset<T> asset)
    {
        this.asset = asset;
        asset.References++;
    }

    public string Name => asset.Name;
    public T Value => isDisposed ? throw new ObjectDisposedException(Name) : asset.Value!;

    /// <summary>The asset could not be loaded; this is its placeholder.</summary>
    public bool IsPlaceholder => asset.IsPlaceholder;

    /// <summary>Releases the asset when a component is destroyed.</summary>
    public AssetHandle<T> OwnedBy(Component owner)
    {
        owner.WhileAlive.Register(Dispose);
        return this;
    }

    public void Dispose()
    {
        if (isDisposed) return;
        isDisposed = true;
        asset.References--;
    }
}
