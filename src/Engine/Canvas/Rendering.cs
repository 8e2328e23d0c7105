using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Asynchronous rasterisation of recorded drawing commands on a worker thread.</summary>
internal sealed class Rendering : IDisposable
{
    private static readonly TaskScheduler Painters =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount - 1)).ConcurrentScheduler;

    private const int LongestWait = 1000; // milliseconds

    private readonly SKImageInfo size;
    private readonly int margin;
    private readonly SKPicture strokes;
    private readonly Lock painting = new();
    private readonly Lock end = new();
    private volatile SKImage? pixels;
    private volatile bool isUnwanted;

    /// <param name="strokes">The recorded commands; disposed by the rendering.</param>
    /// <param name="isInline">Renders synchronously, so that the pixels are available at once.</param>
    /// <param name="margin">Width of a border in pixels that is cut off as far as it is transparent, equally on all sides.</param>
    public Rendering(SKPicture strokes, int width, int height, bool isInline, int margin = 0)
    {
        this.margin = margin;
        size = new(width, height);
        this.strokes = strokes;
        if (isInline) PaintAndForget();
        else _ = Task.Factory.StartNew(PaintAndForget, default, TaskCreationOptions.None, Painters);
    }

    public int Width => size.Width;

    /// <summary>Null while it is not ready.</summary>
    public SKImage? Pixels => pixels;

    /// <summary>
    /// Returns the pixels at once: paints them on this thread if no worker has begun. Null after disposal, and if a worker takes too long.
    /// </summary>
    public SKImage? Finish()
    {
        if (pixels is not null || !painting.TryEnter(LongestWait)) return pixels;
        try { Paint(); }
        finally { painting.Exit(); }
        return pixels;
    }

    public void Dispose()
    {
        lock (end)
        {
            isUnwanted = true;
            pixels?.Dispose();
            pixels = null;
        }
    }

    private void PaintAndForget()
    {
        Paint();
        lock (painting) strokes.Dispose();
    }

    private void Paint()
    {
        lock (painting)
        {
            if (isUnwanted || pixels is not null) return;
            using var surface = SKSurface.Create(size);
            surface.Canvas.DrawPicture(strokes);
            lock (end)
                if (!isUnwanted) pixels = margin > 0 ? surface.Snapshot(FindContent(surface)) : surface.Snapshot();
        }
    }

    /// <summary>Returns the picture without the transparent part of its margin.</summary>
    private SKRectI FindContent(SKSurface surface)
    {
        using var map = surface.PeekPixels();
        var (width, height) = (size.Width, size.Height);
        ReadOnlySpan<uint> all = map.GetPixelSpan<uint>();
        var border = 0;
        while (border < margin && IsClear(all, border)) border++;
        border = Math.Max(0, border - 1); // one transparent pixel keeps the edges smooth when they are drawn between two pixels
        return new(border, border, width - border, height - border);

        bool IsClear(ReadOnlySpan<uint> all, int border)
        {
            if (all.Slice(border * width, width).ContainsAnyExcept(0u) || all.Slice((height - 1 - border) * width, width).ContainsAnyExcept(0u)) return false;
            for (var row = border * width; row < all.Length; row += width)
                if ((all[row + border] | all[row + width - 1 - border]) != 0) return false;
            return true;
        }
    }
}
