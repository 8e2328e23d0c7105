using SkiaSharp;

namespace Farshot.Engine.Canvas;

/// <summary>A picture made of pixels, from a file or put together by the game.</summary>
public sealed class PhotoPicture(SKImage pixels) : Picture, IDisposable
{
    /// <summary>Stands in for a picture that cannot be loaded.</summary>
    public static readonly PhotoPicture Missing = Checkers();

    private const int Large = 1_000_000; // pixels from which on the graphics card gets no finer copy than is seen

    private readonly Rendering?[] copies = new Rendering?[4]; // each half as wide as the one before

    public override float Width => pixels.Width;
    public override float Height => pixels.Height;

    /// <summary>Reads a PNG, JPEG or WebP file, on any thread. Throws an InvalidDataException that names it when it is none.</summary>
    public static PhotoPicture Load(string path)
    {
        using var data = SKData.CreateCopy(File.ReadAllBytes(path));
        using var coded = SKImage.FromEncodedData(data);
        return new(coded?.ToRasterImage(ensurePixelData: true) ?? throw new InvalidDataException($"The picture {path} cannot be read."));
    }

    public void Dispose()
    {
        pixels.Dispose();
        foreach (var copy in copies) copy?.Dispose();
    }

    internal override bool IsFitted => pixels.Width * pixels.Height > Large;

    protected internal override SKImage? PixelsFor(Painter painter, float pixelWidth)
    {
        if (!IsFitted || pixels.Width / 2 < pixelWidth) return pixels;
        var halvings = 1;
        while (halvings < copies.Length && pixels.Width >> (halvings + 1) >= pixelWidth) halvings++;
        var copy = copies[halvings - 1] ??= painter.Bake(Width, Height, 1f / (1 << halvings),
            brushes => brushes.Canvas.DrawImage(pixels, SKRect.Create(Width, Height), Painter.Smooth));
        return copy.Pixels ?? Array.Find(copies, static other => other?.Pixels is not null)?.Pixels;
    }

    private static PhotoPicture Checkers()
    {
        using SKBitmap squares = new(64, 64);
        for (var y = 0; y < 64; y++)
            for (var x = 0; x < 64; x++) squares.SetPixel(x, y, (x / 16 + y / 16) % 2 == 0 ? SKColors.Magenta : SKColors.Black);
        return new(SKImage.FromBitmap(squares));
    }
}
