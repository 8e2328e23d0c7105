namespace Farshot.Engine.Desktop.World;

/// <summary>
/// What the graphics card holds for objects of the game. Made when first drawn; freed when not drawn for a while, so nobody
/// has to announce the end of a model, a scene or a match.
/// </summary>
internal sealed class GpuCache<TSource, TResource>(Func<TSource, TResource> make, double secondsToLive = 5) : IDisposable
    where TSource : notnull where TResource : IDisposable
{
    private readonly Dictionary<TSource, Entry> entries = [];

    public int Count => entries.Count;

    public TResource For(TSource source, double now)
    {
        if (!entries.TryGetValue(source, out var entry)) entries.Add(source, entry = new(make(source)));
        entry.LastUsed = now;
        return entry.Resource;
    }

    /// <param name="isSceneNew">What is not drawn now belongs to a scene that has gone.</param>
    public void FreeUnused(double now, bool isSceneNew = false)
    {
        var latest = isSceneNew ? now : now - secondsToLive;
        foreach (var (source, entry) in entries)
        {
            if (entry.LastUsed >= latest) continue;
            entries.Remove(source);
            entry.Resource.Dispose();
        }
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values) entry.Resource.Dispose();
        entries.Clear();
    }

    private sealed class Entry(TResource resource)
    {
        public TResource Resource => resource;
        public double LastUsed { get; set; }
    }
}
