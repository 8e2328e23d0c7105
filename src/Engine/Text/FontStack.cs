using SkiaSharp;

namespace Farshot.Engine.Text;

/// <summary>Font fallback: an ordered list of fonts, followed by those of the operating system.</summary>
public sealed class FontStack(params IEnumerable<FontFace> faces)
{
    private readonly List<FontFace> faces = [.. faces];
    private readonly Dictionary<int, FontFace> known = [];
    private readonly Dictionary<string, FontFace> systemFaces = [];

    internal FontFace First => faces[0];

    /// <summary>The first font that has a character; the first font of the list when none has it.</summary>
    internal FontFace For(int codepoint)
    {
        if (known.TryGetValue(codepoint, out var face)) return face;
        face = faces.Find(candidate => candidate.Has(codepoint)) ?? FindInSystem(codepoint) ?? First;
        known.Add(codepoint, face);
        return face;
    }

    /// <summary>Searches the system's font families by hand where Skia cannot match characters to fonts.</summary>
    private FontFace? FindInSystem(int codepoint)
    {
        var system = SKFontManager.Default;
        var match = system.MatchCharacter(null, SKFontStyle.Bold, null, codepoint);
        match ??= system.FontFamilies.Select(family => system.MatchFamily(family, SKFontStyle.Bold)).FirstOrDefault(Has);
        if (match is null) return null;
        if (!systemFaces.TryGetValue(match.FamilyName, out var face)) systemFaces.Add(match.FamilyName, face = new(match));
        return face;

        bool Has(SKTypeface? candidate)
        {
            if (candidate is null) return false;
            using SKFont font = new(candidate);
            return font.ContainsGlyph(codepoint);
        }
    }
}
