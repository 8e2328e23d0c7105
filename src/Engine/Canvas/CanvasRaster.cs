using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Software rasteriser of the interface: keeps its picture in main memory and draws only what has changed, on several threads.</summary>
public sealed class CanvasRaster(Canvas canvas, int width, int height) : IDisposable
{
    private const int LeastPixels = 20_000; // of a strip; smaller ones cost more than they save

    private readonly SKBitmap bitmap = new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
    private readonly List<SKRectI> strips = [];
    private bool isNew = true;

    public int Width => width;
    public int Height => height;

    /// <summary>Updates the picture. Returns the parts that were drawn.</summary>
    public Region Update()
    {
        using SKPictureRecorder recorder = new();
        var changes = canvas.Update(recorder.BeginRecording(SKRect.Create(width, height)), isNew);
        isNew = false;
        using var commands = recorder.EndRecording();
        strips.Clear();
        foreach (var part in changes.Parts) Split(part);
        if (strips.Count == 1) Draw(commands, strips[0]);
        else if (strips.Count > 1) DrawAll(commands);
        return changes;
    }

    /// <summary>Address of a pixel: premultiplied blue, green, red and opacity, a byte each, as Skia draws fastest.</summary>
    public nint AddressOf(int x, int y) => bitmap.GetAddress(x, y);

    public void Dispose() => bitmap.Dispose();

    /// <summary>Splits a rectangle into horizontal strips, one for each processor if it is large.</summary>
    private void Split(SKRectI part)
    {
        var count = Math.Clamp(part.Width * part.Height / LeastPixels, 1, Environment.ProcessorCount);
        for (var i = 0; i < count; i++)
            strips.Add(new(part.Left, part.Top + part.Height * i / count, part.Right, part.Top + part.Height * (i + 1) / count));
    }

    /// <summary>Waits without the frame loop's limit: an exception would free the commands while other threads still draw them.</summary>
    private void DrawAll(SKPicture commands)
    {
        var loop = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        try { Parallel.ForEach(strips, strip => Draw(commands, strip)); }
        finally { SynchronizationContext.SetSynchronizationContext(loop); }
    }

    private void Draw(SKPicture commands, SKRectI strip)
    {
        using var surface = SKSurface.Create(bitmap.Info.WithSize(strip.Size), AddressOf(strip.Left, strip.Top), bitmap.RowBytes);
        surface.Canvas.Translate(-strip.Left, -strip.Top);
        surface.Canvas.DrawPicture(commands);
    }
}
