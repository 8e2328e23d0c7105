using System.Numerics;
using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>Shows a picture: stretched, in its own proportions, with unstretched borders, or tiled.</summary>
public sealed class Image : Graphic, IContent
{
    public Picture? Picture { get; set => Set(ref field, value); }

    /// <summary>Keeps the picture's proportions, in the middle of the rectangle.</summary>
    public bool KeepsShape { get; set => Set(ref field, value); }

    /// <summary>Borders that keep their width while the middle stretches, in canvas units of the picture.</summary>
    public Padding Borders { get; set => Set(ref field, value); }

    /// <summary>Repeats the picture in its natural size instead of stretching it.</summary>
    public bool IsTiled { get; set => Set(ref field, value); }

    public Vector2 Measure(float? width) => Picture is { } picture && Borders == default ? new(picture.Width, picture.Height) : default;

    protected internal override void Draw(Painter painter, float width, float height)
    {
        if (Picture is not { } picture) return;
        var scale = KeepsShape ? Math.Min(width / picture.Width, height / picture.Height) : 0;
        var box = KeepsShape
            ? SKRect.Create((width - picture.Width * scale) / 2, (height - picture.Height * scale) / 2, picture.Width * scale, picture.Height * scale)
            : SKRect.Create(width, height);
        if (IsTiled) painter.Tiles(picture, box, Color);
        else if (Borders != default) painter.Slices(picture, Borders, box, Color);
        else painter.Picture(picture, box, Color);
    }
}
