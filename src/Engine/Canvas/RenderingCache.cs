using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Cache of rasterised pictures. Entries that have not been drawn for a while are freed and rendered again on demand.</summary>
internal sealed class RenderingCache<TKey>(Func<TKey, int, Rendering> paint) : IDisposable where TKey : notnull
{
    private readonly Dictionary<TKey, Entry> entries = [];

    public bool Has(TKey key) => entries.ContainsKey(key);

    /// <summary>The cached pixels.</summary>
    /// <param name="width">The wanted width in pixels.</param>
    /// <param name="isDrawnNow">
    /// Painted on this thread if no worker has finished; until finer pixels are ready, coarser ones are returned. Drawing the original
    /// in a frame would need shader programs of its own, which take longer to compile. Otherwise null unless the final pixels are ready.
    /// </param>
    public SKImage? Find(TKey key, long frame, bool isDrawnNow, int width = 0)
    {
        if (!entries.TryGetValue(key, out var entry)) entries.Add(key, entry = new(paint(key, width)));
        else if (entry.Newest.Width < width) entry.Replace(paint(key, width));
        entry.LastUse = frame;
        return isDrawnNow ? entry.Pixels ?? entry.Newest.Finish() : entry.Newest.Pixels;
    }

    public void FreeUnseen(long since)
    {
        foreach (var (key, entry) in entries)
        {
            if (entry.LastUse >= since) continue;
            entry.Dispose();
            entries.Remove(key);
        }
    }

    public void Dispose() => FreeUnseen(long.MaxValue);

    private sealed class Entry(Rendering first) : IDisposable
    {
        private Rendering? coarser;

        public Rendering Newest { get; private set; } = first;
        public long LastUse { get; set; }

        public SKImage? Pixels
        {
            get
            {
                if (Newest.Pixels is not { } pixels) return coarser?.Pixels;
                coarser?.Dispose();
                coarser = null;
                return pixels;
            }
        }

        public void Replace(Rendering finer)
        {
            if (Pixels is null || coarser is not null) Newest.Dispose(); // never finished
            else coarser = Newest;
            Newest = finer;
        }

        public void Dispose()
        {
            Newest.Dispose();
            coarser?.Dispose();
        }
    }
}
