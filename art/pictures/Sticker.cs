using Farshot.Game.UI.Kit;
using SkiaSharp;

namespace Farshot.Pictures;

/// <summary>Makes a photo one of the family of icons: cut out, filling its box, with a dark contour that is heavier below.</summary>
internal static class Sticker
{
    private const int Size = 256;
    private const float Margin = Size / 12f; // as the icons have it
    private const float Contour = 9;

    public static SKImage Of(SKImage photo)
    {
        using var bitmap = SKBitmap.FromImage(photo);
        var subject = Outline(bitmap);
        var scale = (Size - 2 * Margin) / Math.Max(subject.Width, subject.Height);
        SKMatrix place = SKMatrix.CreateScaleTranslation(scale, scale, Size / 2f - scale * subject.MidX, Size / 2f - scale * subject.MidY);
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
        var ink = KitColors.Ink;
        using SKPaint contour = new()
        {
            ImageFilter = SKImageFilter.CreateDilate(Contour / 2, Contour / 2),
            ColorFilter = SKColorFilter.CreateBlendMode(new((byte)(ink.R * 255), (byte)(ink.G * 255), (byte)(ink.B * 255)), SKBlendMode.SrcIn),
        };
        foreach (var drop in (ReadOnlySpan<float>)[4, 0])
        {
            surface.Canvas.SaveLayer(contour);
            surface.Canvas.Translate(0, drop);
            surface.Canvas.Concat(place);
            surface.Canvas.DrawImage(photo, 0, 0, smooth);
            surface.Canvas.Restore();
        }
        surface.Canvas.SetMatrix(place);
        surface.Canvas.DrawImage(photo, 0, 0, smooth);
        return surface.Snapshot();
    }

    /// <summary>The box around everything that can be seen.</summary>
    private static SKRectI Outline(SKBitmap picture)
    {
        var box = SKRectI.Empty;
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (picture.GetPixel(x, y).Alpha > 20)
                    box = box.IsEmpty ? new(x, y, x + 1, y + 1) : new(Math.Min(box.Left, x), box.Top, Math.Max(box.Right, x + 1), y + 1);
        return box;
    }
}
