using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Farshot.Engine.Text;

/// <summary>A font file, shaped by HarfBuzz in font units, so that shaping is independent of the size, and drawn by Skia.</summary>
public sealed class FontFace
{
    private const uint ColorBitmaps = 0x43424454; // the tables CBDT and COLR
    private const uint ColorLayers = 0x434F4C52;

    private readonly SKTypeface typeface;
    private readonly Dictionary<(int Quarters, bool IsItalic), SKFont> sizes = [];

    internal FontFace(SKTypeface typeface)
    {
        this.typeface = typeface;
        var face = ReadFace(typeface);
        UnitsPerEm = face.UnitsPerEm;
        Shaping = new(face);
        Shaping.SetScale((int)UnitsPerEm, (int)UnitsPerEm);
        Shaping.SetFunctionsOpenType();
        IsColored = typeface.GetTableSize(ColorBitmaps) > 0 || typeface.GetTableSize(ColorLayers) > 0;
        using SKFont sample = new(typeface, 1000);
        CapHeight = sample.Metrics.CapHeight > 0 ? sample.Metrics.CapHeight / 1000 : 0.7f;
    }

    internal HarfBuzzSharp.Font Shaping { get; }
    internal float UnitsPerEm { get; }
    internal float CapHeight { get; }
    internal bool IsColored { get; }

    public static FontFace FromFile(string path) =>
        new(SKTypeface.FromFile(path) ?? throw new InvalidDataException($"{path} is not a font that can be read."));

    internal bool Has(int codepoint) => Shaping.TryGetNominalGlyph(codepoint, out _);

    /// <summary>A font at a size, rounded to quarters of a unit, so that texts share fonts and Skia's glyph cache.</summary>
    internal SKFont At(float size, bool isItalic)
    {
        var key = ((int)MathF.Round(size * 4), isItalic);
        if (!sizes.TryGetValue(key, out var font))
        {
            font = new(typeface, key.Item1 / 4f)
            {
                Subpixel = true,
                LinearMetrics = true,
                Hinting = SKFontHinting.None,
                Edging = SKFontEdging.Antialias,
                SkewX = isItalic ? -0.2f : 0,
            };
            sizes.Add(key, font);
        }
        return font;
    }

    private static Face ReadFace(SKTypeface typeface)
    {
        using var stream = typeface.OpenStream(out var index);
        var length = stream.Length;
        var memory = Marshal.AllocHGlobal(length);
        stream.Read(memory, length);
        return new(new Blob(memory, length, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(memory)), index);
    }
}
