using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>The strokes of something that is drawn the same again and again, once they are written down.</summary>
internal sealed class Strokes : IDisposable
{
    public SKPicture? Picture { get; set; }

    public void Dispose() => Picture?.Dispose();
}
