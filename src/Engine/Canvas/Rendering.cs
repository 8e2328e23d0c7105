using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>A picture that is painted beside the frames, from strokes written down in one of them. Until it is ready, the thing itself is drawn.</summary>
internal sealed class Rendering : IDisposable
{
    private static readonly TaskScheduler Painters =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount - 1)).ConcurrentScheduler;

    private readonly SKImageInfo size;
    private readonly Lock end = new();
    private volatile SKImage? pixels;
    private volatile bool isUnwanted;

    /// <param name="strokes">Belong to the rendering from now on.</param>
    /// <param name="isInline">Holds up the frame, so that the picture is there at once.</param>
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
