using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Asynchronous rasterisation of recorded drawing commands on a worker thread.</summary>
internal sealed class Rendering : IDisposable
{
    private static readonly TaskScheduler Painters =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount - 1)).ConcurrentScheduler;

    private readonly SKImageInfo size;
    private readonly SKPicture strokes;
    private readonly Lock painting = new();
    private readonly Lock end = new();
    private volatile SKImage? pixels;
    private volatile bool isUnwanted;

    /// <param name="strokes">The recorded commands; disposed by the rendering.</param>
    /// <param name="isInline">Renders synchronously, so that the pixels are available at once.</param>
    public Rendering(SKPicture strokes, int width, int height, bool isInline)
    {
        size = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        this.strokes = strokes;
        if (isInline) PaintAndForget();
        else _ = Task.Factory.StartNew(PaintAndForget, default, TaskCreationOptions.None, Painters);
    }

    public int Width => size.Width;

    /// <summary>Null while it is not ready.</summary>
    public SKImage? Pixels => pixels;

    /// <summary>Returns the pixels at once: paints them on this thread if no worker has begun. Null after disposal.</summary>
    public SKImage? Finish()
    {
        if (pixels is null) Paint();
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
                if (!isUnwanted) pixels = surface.Snapshot();
        }
    }
}
