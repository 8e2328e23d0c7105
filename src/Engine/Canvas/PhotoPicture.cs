using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>A bitmap, loaded from a file or created by the game.</summary>
public sealed class PhotoPicture : Picture, IDisposable
{
    /// <summary>Placeholder for a picture that cannot be loaded.</summary>
    public static readonly PhotoPicture Missing = Checkers();

    private const int IconWidth = 512; // pictures up to this width are mostly shown at half their size or less

    private readonly string? path;
    private SKImage pixels;

    public PhotoPicture(SKImage pixels) => (this.pixels, Width, Height) = (pixels, pixels.Width, pixels.Height);

    private PhotoPicture(string path, float pixelsPerUnit)
    {
        this.path = path;
        (pixels, var size) = Read(path, pixelsPerUnit, isFirst: true);
        (Width, Height) = (size.Width, size.Height);
    }

    public override float Width { get; }
    public override float Height { get; }

    /// <summary>Loads a PNG, JPEG or WebP file, on any thread. Throws an <see cref="InvalidDataException"/> with its name if it is invalid.</summary>
    /// <param name="pixelsPerUnit">Screen pixels per canvas unit. In a small window a quarter of the pixels may be enough.</param>
    public static PhotoPicture Load(string path, float pixelsPerUnit = 1) => new(path, pixelsPerUnit);

    /// <summary>
    /// Loads the part of a WebP file that covers a rectangle, with just the pixels that are shown: a wide photograph in a high window
    /// would take several times as many.
    /// </summary>
    /// <param name="size">Size of the rectangle in pixels.</param>
    /// <param name="section">The share of the photograph's width, around the middle, that must be visible.</param>
    /// <param name="focus">The part that stays visible when the photograph is too high: 0 for its top, 1 for its bottom.</param>
    public static PhotoPicture LoadCover(string path, SKSizeI size, float section, float focus)
    {
        using var codec = Open(path);
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        var scale = Math.Max(size.Width / (width * section), size.Height / (float)height);
        var (partWidth, partHeight) = (Math.Clamp((int)MathF.Round(size.Width / scale), 1, width), Math.Clamp((int)MathF.Round(size.Height / scale), 1, height));
        var (left, top) = ((width - partWidth) / 2, (int)((height - partHeight) * focus));
        var part = SKRectI.Create(left & ~1, top & ~1, partWidth, partHeight); // WebP stores colours for two pixels each
        return new(Decode(codec, path, scale < 1 ? size : part.Size, new SKCodecOptions(part)));
    }

    public void Dispose() => pixels.Dispose();

    /// <summary>Loads the file again when it is shown larger than expected, as after enlarging the window.</summary>
    protected internal override SKImage PixelsFor(Painter painter, float pixelWidth)
    {
        if (path is null || pixels.Width >= Width) return pixels;
        var wanted = pixelWidth / painter.Scale * painter.PixelsPerUnit;
        if (wanted <= pixels.Width + 1) return pixels;
        return pixels = Read(path, wanted / Width * 1.25f).Pixels; // the old pixels may still be in use by a frame: the garbage collector frees them
    }

    private static (SKImage Pixels, SKSizeI Size) Read(string path, float scale, bool isFirst = false)
    {
        using var codec = Open(path);
        if (isFirst && codec.Info.Width <= IconWidth) scale /= 2;
        return (Decode(codec, path, scale < 1 ? codec.GetScaledDimensions(scale) : codec.Info.Size, SKCodecOptions.Default), codec.Info.Size);
    }

    private static SKCodec Open(string path)
    {
        using var data = SKData.CreateCopy(File.ReadAllBytes(path));
        return SKCodec.Create(data) ?? throw new InvalidDataException($"The picture {path} cannot be read.");
    }

    private static SKImage Decode(SKCodec codec, string path, SKSizeI size, SKCodecOptions options)
    {
        SKImageInfo info = new(size.Width, size.Height);
        using SKBitmap bitmap = new(info);
        if (codec.GetPixels(info, bitmap.GetPixels(), info.RowBytes, options) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException($"The picture {path} cannot be read.");
        bitmap.SetImmutable(); // otherwise the pixels would be copied
        return SKImage.FromBitmap(bitmap);
    }

    private static PhotoPicture Checkers()
    {
        using SKBitmap squares = new(64, 64);
        for (var y = 0; y < 64; y++)
            for (var x = 0; x < 64; x++) squares.SetPixel(x, y, (x / 16 + y / 16) % 2 == 0 ? SKColors.Magenta : SKColors.Black);
        return new(SKImage.FromBitmap(squares));
    }
}
