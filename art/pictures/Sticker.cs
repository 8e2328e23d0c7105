using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Pictures;

/// <summary>Makes a photo one of the family of icons: cut out, filling its box, with a dark contour that is heavier below.</summary>
internal static class Sticker
{
    private const float Contour = 18;
    private const int Stamps = 24;

    /// <param name="size">Of the picture, in pixels. The contour is always as thick: large pictures are for large places.</param>
    public static SKImage Of(SKImage photo, int size = 512)
    {
        var margin = size / 12f; // as the icons have it
        using var bitmap = SKBitmap.FromImage(photo);
        var subject = Outline(bitmap);
        var scale = (size - 2 * margin) / Math.Max(subject.Width, subject.Height);
        SKMatrix place = SKMatrix.CreateScaleTranslation(scale, scale, size / 2f - scale * subject.MidX, size / 2f - scale * subject.MidY);
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
        var ink = KitColors.Ink;
        using SKPaint contour = new()
        {
            ColorFilter = SKColorFilter.CreateBlendMode(new((byte)(ink.R * 255), (byte)(ink.G * 255), (byte)(ink.B * 255)), SKBlendMode.SrcIn),
        };
        foreach (var drop in (ReadOnlySpan<float>)[8, 0])
        {
            for (var i = 0; i < Stamps; i++) // round, as a pen draws it
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Stamps);
                surface.Canvas.SetMatrix(place.PostConcat(SKMatrix.CreateTranslation(cos * Contour / 2, sin * Contour / 2 + drop)));
                surface.Canvas.DrawImage(photo, 0, 0, smooth, contour);
            }
        }
        surface.Canvas.SetMatrix(place);
        surface.Canvas.DrawImage(photo, 0, 0, smooth);
        return surface.Snapshot();
    }

    /// <summary>The box around everything that can be seen.</summary>
    private static SKRectI Outline(SKBitmap picture)
    {
        var box = SKRectI.Empty;
        var pixels = picture.Pixels;
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (pixels[y * picture.Width + x].Alpha > 20)
                    box = box.IsEmpty ? new(x, y, x + 1, y + 1) : new(Math.Min(box.Left, x), box.Top, Math.Max(box.Right, x + 1), y + 1);
        return box;
    }
}
