using System.Globalization;
using System.Numerics;

namespace Farshot.Engine;

/// <summary>An RGBA colour in sRGB, each channel from 0 to 1. Channels above 1 glow in the world.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    private static readonly Dictionary<string, string> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = "#000000",
        ["gray"] = "#808080",
        ["grey"] = "#808080",
        ["silver"] = "#c0c0c0",
        ["white"] = "#ffffff",
        ["red"] = "#ff0000",
        ["maroon"] = "#800000",
        ["orange"] = "#ffa500",
        ["yellow"] = "#ffff00",
        ["olive"] = "#808000",
        ["lime"] = "#00ff00",
        ["green"] = "#008000",
        ["aqua"] = "#00ffff",
        ["cyan"] = "#00ffff",
        ["teal"] = "#008080",
        ["blue"] = "#0000ff",
        ["navy"] = "#000080",
        ["fuchsia"] = "#ff00ff",
        ["magenta"] = "#ff00ff",
        ["purple"] = "#800080",
    };

    /// <summary>The colour in four bytes, red lowest.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    /// <summary>The colour in linear light, for adding and multiplying.</summary>
    public Vector3 Linear => new(ToLight(R), ToLight(G), ToLight(B));

    public static Color FromPacked(uint packed) =>
        new((packed & 255) / 255f, (packed >> 8 & 255) / 255f, (packed >> 16 & 255) / 255f, (packed >> 24) / 255f);

    public static Color Lerp(Color from, Color to, float amount) =>
        new(from.R + (to.R - from.R) * amount, from.G + (to.G - from.G) * amount, from.B + (to.B - from.B) * amount, from.A + (to.A - from.A) * amount);

    /// <summary>Reads #rgb, #rgba, #rrggbb, #rrggbbaa or a common name.</summary>
    public static bool TryParse(string? text, out Color color)
    {
        color = default;
        text = text?.Trim() ?? "";
        if (Names.TryGetValue(text, out var known)) text = known;
        if (!text.StartsWith('#')) return false;
        var digits = text[1..];
        if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(static digit => $"{digit}{digit}"));
        if (digits.Length == 6) digits += "ff";
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        color = new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public static Color Parse(string text) => TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is not a colour.");

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Changes the brightness; the opacity stays.</summary>
    public static Color operator *(Color color, float brightness) => new(color.R * brightness, color.G * brightness, color.B * brightness, color.A);

    public override string ToString() => $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}{(A < 1 ? $"{Byte(A):x2}" : "")}";

    private static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    private static float ToLight(float part) => part <= 0.04045f ? part / 12.92f : MathF.Pow((part + 0.055f) / 1.055f, 2.4f);
}
