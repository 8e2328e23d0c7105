using Farshot.Engine;
using SkiaSharp;

namespace Farshot.Game.Items;

/// <summary>Derives the shades of a hair colour.</summary>
public static class HairRecolorUtility
{
    /// <summary>The base colour and the highlight, which is a little warmer and paler.</summary>
    public static (Color Shadow, Color Highlight) DeriveHairStops(Color hair)
    {
        new SKColorF(hair.R, hair.G, hair.B).ToHsv(out var hue, out var saturation, out var brightness); // degrees and percent
        return (
            Make(hue, saturation * 1.1f + 5, Math.Clamp(brightness * 0.42f, 4, 90)),
            Make((hue + 9) % 360, saturation * 0.75f, brightness * 1.22f + 10));

        static Color Make(float hue, float saturation, float brightness)
        {
            var made = SKColorF.FromHsv(hue, Math.Min(saturation, 100), Math.Min(brightness, 100));
            return new(made.Red, made.Green, made.Blue);
        }
    }
}
