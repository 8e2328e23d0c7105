namespace Farshot.Engine.Assets;

/// <summary>An entry of the cache.</summary>
internal abstract class Asset(string name)
{
    public string Name => name;
    public int References { get; set; }
    public bool IsPlaceholder { get; set; }
    public AssetPriority Priority { get; set; }

    /// <summary>Completes when the value is loaded; null before the first request.</summary>
    public Task? Loading { get; set; }

    /// <summary>The time of the last release; null while the asset is in use.</summary>
    public double? UnusedSince { get; set; }

    public abstract void Free();
}

internal sealed class Asset<T>(string name) : Asset(name) where T : class
{
    public T? Value { get; set; }

    public override void Free() => (Value as IDisposable)?.Dispose();
}
