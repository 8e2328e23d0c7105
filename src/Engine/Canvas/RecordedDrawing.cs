using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Recorded drawing commands of content that is drawn repeatedly without changes.</summary>
internal sealed class RecordedDrawing : IDisposable
{
    public SKPicture? Picture { get; set; }

    public void Dispose() => Picture?.Dispose();
}
