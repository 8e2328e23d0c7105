using System.Numerics;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Shows a picture, stretched or in its own aspect ratio.</summary>
public sealed class Image : Graphic, IContent
{
    public Picture? Picture { get; set => Set(ref field, value); }

    /// <summary>Keeps the picture's aspect ratio and centres it in the rectangle.</summary>
    public bool KeepsShape { get; set => Set(ref field, value); }

    internal override int Version => base.Version + ((Picture as CameraPicture)?.Version ?? 0);

    public Vector2 Measure(float? width) => Picture is { } picture ? new(picture.Width, picture.Height) : default;

    protected internal override void Draw(Painter painter, float width, float height)
    {
        if (Picture is not { } picture) return;
        var scale = KeepsShape ? Math.Min(width / picture.Width, height / picture.Height) : 0;
        var box = KeepsShape
            ? SKRect.Create((width - picture.Width * scale) / 2, (height - picture.Height * scale) / 2, picture.Width * scale, picture.Height * scale)
            : SKRect.Create(width, height);
        painter.Picture(picture, box, Color);
    }
}
