namespace Farshot.Engine.Desktop.World;

/// <summary>
/// Cache of the GPU resources for objects of the game. They are created at the first drawing and freed when they have not been drawn
/// for a while, so models and scenes need not be released explicitly.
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

    /// <param name="isSceneNew">Everything that is not drawn now belongs to the last scene, and is freed.</param>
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
