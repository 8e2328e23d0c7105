using System.Globalization;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Farshot.Engine.Text;

/// <summary>
/// A text as glyphs: after tags, font fallback, bidirectional order and shaping, but before size and line breaks. All lengths
/// are multiples of the font size, so that wrapping and fitting are plain sums.
/// </summary>
internal sealed class ShapedText
{
    private const char SoftHyphen = '\u00AD';

    [ThreadStatic] private static Buffer? sharedBuffer;

    private readonly string text;
    private readonly byte[] levels;

    public ShapedText(string source, TextStyle style, Fonts fonts)
    {
        Cap = fonts.Of(style.IsBold).First.CapHeight;
        MarkedText marked = new(source, style.Size);
        text = marked.Text;
        Glyphs = new(text.Length + 1);
        levels = new byte[text.Length];
        IsRightToLeft = Direction.Find(text, levels) == 1;
        for (var i = 0; i < marked.Marks.Count; i++)
        {
            var (start, mark) = marked.Marks[i];
            var end = i + 1 < marked.Marks.Count ? marked.Marks[i + 1].Start : text.Length;
            if (start < end) Split(start, end, mark, fonts.Of(style.IsBold || mark.IsBold));
        }
        Length = Glyphs.Count;
        if (style.IsCut) AddEllipsis(fonts.Of(style.IsBold));
    }

    /// <summary>Cap height.</summary>
    public float Cap { get; }
    public bool IsRightToLeft { get; }

    /// <summary>In logical order. Those from Length on are the ellipsis for a text that has to be cut.</summary>
    public List<Glyph> Glyphs { get; }
    public List<Run> Runs { get; } = [];
    public int Length { get; }

    /// <summary>Splits a range with one formatting into runs where the font, the script or the direction changes.</summary>
    private void Split(int start, int end, TextMark mark, FontStack fonts)
    {
        FontFace? face = null;
        var script = Script.Common;
        for (var i = start; i < end;)
        {
            var codepoint = char.IsSurrogatePair(text, i) ? char.ConvertToUtf32(text, i) : text[i];
            var isAlone = codepoint is '\n' or MarkedText.SpritePlace;
            var itsFace = isAlone ? fonts.First : face is not null && StaysWithFont(codepoint, face) ? face : fonts.For(codepoint);
            var itsScript = UnicodeFunctions.Default.GetScript(codepoint);
            if (itsScript == Script.Common || itsScript == Script.Inherited) itsScript = script;

            var isNew = face is not null && (isAlone || text[i - 1] is '\n' || itsFace != face || levels[i] != levels[i - 1]
                || script != Script.Common && itsScript != script);
            if (isNew)
            {
                Shape(start, i, mark, face!, script);
                start = i;
            }
            (face, script) = (itsFace, itsScript);
            i += codepoint > char.MaxValue ? 2 : 1;
        }
        Shape(start, end, mark, face!, script);
    }

    private static bool StaysWithFont(int codepoint, FontFace face) => codepoint switch
    {
        ' ' => !face.IsColored && face.Has(' '),
        0x200D or 0xFE0F or 0x200B or SoftHyphen => true, // emoji joiners and optional line breaks
        _ => CharUnicodeInfo.GetUnicodeCategory(codepoint) is UnicodeCategory.NonSpacingMark,
    };

    private void Shape(int start, int end, TextMark mark, FontFace face, Script script)
    {
        Runs.Add(new(face, mark, levels[start]));
        if (text[start] is '\n' or MarkedText.SpritePlace)
        {
            var isLine = text[start] is '\n';
            Glyphs.Add(new() { Run = Runs.Count - 1, Advance = isLine ? 0 : 1.12f * mark.Scale, IsNewLine = isLine, BreaksAfter = false });
            return;
        }

        var isLeftwards = levels[start] % 2 == 1;
        var buffer = ShapeWithHarfBuzz(start, end, isLeftwards, face, script);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var scale = mark.Scale / face.UnitsPerEm;
        uint hyphen = 0;
        for (var i = 0; i < infos.Length; i++)
        {
            var at = isLeftwards ? infos.Length - 1 - i : i; // HarfBuzz returns visual order
            var after = isLeftwards ? at - 1 : at + 1;
            var cluster = (int)infos[at].Cluster;
            var next = after >= 0 && after < infos.Length ? (int)infos[after].Cluster : end;
            var advance = places[at].XAdvance * scale;
            var isHyphen = text[cluster] is SoftHyphen && face.Shaping.TryGetNominalGlyph('-', out hyphen);
            Glyphs.Add(new()
            {
                Id = (ushort)(isHyphen ? hyphen : infos[at].Codepoint),
                Run = Runs.Count - 1,
                Hyphen = isHyphen ? face.Shaping.GetHorizontalGlyphAdvance(hyphen) * scale : 0,
                Advance = advance + (advance > 0 ? mark.Spacing : 0),
                Right = places[at].XOffset * scale,
                Up = places[at].YOffset * scale + mark.Rise,
                IsSpace = text[cluster] is ' ',
                BreaksAfter = next != cluster && BreaksBetween(text[cluster], next < text.Length ? text[next] : '\0'),
            });
        }
    }

    /// <summary>Shapes a range with one font, script and direction. The buffer is valid until the next call.</summary>
    private Buffer ShapeWithHarfBuzz(int start, int end, bool isLeftwards, FontFace face, Script script)
    {
        var buffer = sharedBuffer ??= new();
        buffer.ClearContents();
        buffer.AddUtf16(text, start, end - start);
        buffer.Direction = isLeftwards ? HarfBuzzSharp.Direction.RightToLeft : HarfBuzzSharp.Direction.LeftToRight;
        buffer.Script = script;
        buffer.Language = Language.Default;
        face.Shaping.Shape(buffer);
        return buffer;
    }

    private void AddEllipsis(FontStack fonts)
    {
        var face = fonts.For('…');
        face.Shaping.TryGetNominalGlyph('…', out var glyph);
        Runs.Add(new(face, new(), (byte)(IsRightToLeft ? 1 : 0)));
        Glyphs.Add(new() { Id = (ushort)glyph, Run = Runs.Count - 1, Advance = face.Shaping.GetHorizontalGlyphAdvance(glyph) / face.UnitsPerEm });
    }

    private static bool BreaksBetween(char letter, char next) =>
        letter is ' ' && next is not (':' or ';' or '!' or '?' or '»') // French writes a space before them
        || letter is '-' or '\u200B' or SoftHyphen || (IsIdeograph(letter) || IsIdeograph(next)) && !"。、，！？」）：ー…".Contains(next);

    private static bool IsIdeograph(char letter) =>
        letter is >= '\u3000' and <= '\u30FF' or >= '\u3400' and <= '\u9FFF' or >= '\uFF00' and <= '\uFFEF';

    public readonly record struct Run(FontFace Face, TextMark Mark, byte Level);

    public struct Glyph
    {
        public ushort Id;
        public int Run;
        public float Advance;

        /// <summary>Width of the hyphen at a soft hyphen, which is only drawn at the end of a line.</summary>
        public float Hyphen;
        public float Right;
        public float Up;
        public bool IsSpace;
        public bool IsNewLine;
        public bool BreaksAfter;
    }
}
