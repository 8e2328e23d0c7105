using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Asynchronous rasterisation of recorded drawing commands on a worker thread. Until it is ready, the original is drawn.</summary>
internal sealed class Rendering : IDisposable
{
    private static readonly TaskScheduler Painters =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount - 1)).ConcurrentScheduler;

    private readonly SKImageInfo size;
    private readonly Lock end = new();
    private volatile SKImage? pixels;
    private volatile bool isUnwanted;

    /// <param name="strokes">The recorded commands; disposed by the rendering.</param>
    /// <param name="isInline">Renders synchronously, so that the pixels are available at once.</param>
    public Rendering(SKPicture strokes, int width, int height, bool isInline)
    {
        size = new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (isInline) Paint(strokes);
        else _ = Task.Factory.StartNew(() => Paint(strokes), default, TaskCreationOptions.None, Painters);
    }

    public int Width => size.Width;

    /// <summary>Null while it is not ready.</summary>
    public SKImage? Pixels => pixels;

    public void Dispose()
    {
        lock (end)
        {
            isUnwanted = true;
            pixels?.Dispose();
            pixels = null;
        }
    }

    private void Paint(SKPicture strokes)
    {
        using var owned = strokes;
        if (isUnwanted) return;
        using var surface = SKSurface.Create(size);
        surface.Canvas.DrawPicture(strokes);
        lock (end)
            if (!isUnwanted) pixels = surface.Snapshot();
    }
}
