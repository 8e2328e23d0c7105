using System.Runtime.InteropServices;
using SkiaSharp;

namespace Farshot.Engine.Text;

/// <summary>Text layout: line breaking, alignment and fitting of a shaped text in a box. Positions are from the box's top left, y down.</summary>
internal sealed class TextLayout : IDisposable
{
    private const float SpriteSize = 1.04f;
    private const float ShortLine = 0.4f; // of the longest line: shorter last lines look lost

    private readonly ShapedText text;
    private readonly TextStyle style;
    private readonly List<Line> lines = [];

    public TextLayout(ShapedText text, TextStyle style, float width, float height)
    {
        (this.text, this.style) = (text, style);
        var room = style.Wraps ? width : float.PositiveInfinity;
        Size = FitSize(room, width, height);
        if (Break(Size, room)) BalanceLines();
        if (style.IsCut) Cut(width, height);
        Width = lines.Max(static line => line.Width);
        Height = (lines.Skip(1).Sum(static line => line.Scale) * style.Leading + text.Cap * lines[0].Scale) * Size;
        Top = FirstTop(height);
        PlaceGlyphs(width);
    }

    public float Size { get; }
    public float Width { get; }
    public float Top { get; }
    public float Height { get; }
    public int Lines => lines.Count;

    /// <summary>The glyph runs, one for each colour and font. A run without a colour takes the label's.</summary>
    public List<(SKTextBlob Letters, Color? Color)> Pieces { get; } = [];
    public List<(string Name, bool IsTinted, SKRect Box)> Sprites { get; } = [];

    /// <summary>The size of a text that is not scaled down.</summary>
    public static (float Width, float Height) Measure(ShapedText text, TextStyle style, float? width)
    {
        List<Line> lines = [];
        Break(lines, text, style, style.Size, style.Wraps && width is { } room ? room : float.PositiveInfinity);
        return (lines.Max(static line => line.Width) + style.Outline * 2, lines.Sum(static line => line.Scale) * style.Size * style.Leading);
    }

    public void Dispose()
    {
        foreach (var (letters, _) in Pieces) letters.Dispose();
        Pieces.Clear();
    }

    private float FitSize(float room, float width, float height)
    {
        if (style.MinSize <= 0 || style.MinSize >= style.Size || Fits(style.Size)) return style.Size;
        var (low, high) = (style.MinSize, style.Size);
        while (high - low > 0.25f)
        {
            var middle = (low + high) / 2;
            if (Fits(middle)) low = middle;
            else high = middle;
        }
        return MathF.Floor(low * 4) / 4;

        bool Fits(float size)
        {
            return Break(size, room) && lines.Max(static line => line.Width) <= width + 0.5f && NeededHeight(size, lines.Count) <= height + 0.5f;
        }
    }

    /// <summary>Lengthens a last line that is short or a single word: breaks the text at the narrowest width that gives the same number of lines.</summary>
    private void BalanceLines()
    {
        var (count, last, widest) = (lines.Count, lines[^1], lines.Max(static line => line.Width));
        if (count == 1 || text.Glyphs[last.Start - 1].IsNewLine) return;
        if (last.Width >= widest * ShortLine && text.Glyphs.FindIndex(last.Start, last.End - last.Start, static glyph => glyph.IsSpace) >= 0) return;
        var (low, high) = (widest / 2, widest);
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (Break(Size, middle) && lines.Count == count) high = middle;
            else low = middle;
        }
        Break(Size, high + 0.5f); // rounding must not split the widest line
    }

    private bool Break(float size, float room) => Break(lines, text, style, size, room);

    /// <summary>Breaks the text into lines. False when a word had to be split: a text that may shrink does that first.</summary>
    private static bool Break(List<Line> lines, ShapedText text, TextStyle style, float size, float room)
    {
        lines.Clear();
        var isEveryWordWhole = true;
        var glyphs = CollectionsMarshal.AsSpan(text.Glyphs)[..text.Length];
        Line line = new(0);
        Line upToBreak = default; // the line if it ended at the last possible break
        float pen = 0, penAtBreak = 0;
        for (var i = 0; i < glyphs.Length; i++)
        {
            ref var glyph = ref glyphs[i];
            if (glyph.IsNewLine)
            {
                lines.Add(line with { End = i });
                line = new(i + 1);
                (pen, upToBreak) = (0, default);
                continue;
            }

            var advance = Advance(glyph, style, size);
            if (pen + advance > room && !glyph.IsSpace && i > line.Start)
            {
                var isAtBreak = upToBreak.End > line.Start;
                isEveryWordWhole &= isAtBreak;
                lines.Add(isAtBreak ? upToBreak : line with { End = i });
                line = new(lines[^1].End);
                pen = isAtBreak ? pen - penAtBreak : 0;
                line.Width = pen;
                upToBreak = default;
            }
            pen += advance;
            line.Scale = Math.Max(line.Scale, text.Runs[glyph.Run].Mark.Scale);
            if (!glyph.IsSpace) line.Width = pen;
            if (!glyph.BreaksAfter || glyph.Hyphen > 0 && pen + glyph.Hyphen * size > room) continue;
            (upToBreak, penAtBreak) = (line with { End = i + 1, Width = line.Width + glyph.Hyphen * size }, pen);
        }
        lines.Add(line with { End = glyphs.Length });
        foreach (ref var each in CollectionsMarshal.AsSpan(lines))
            if (each.Scale == 0) each.Scale = 1; // an empty line is as high as any other
        return isEveryWordWhole;
    }

    private static float Advance(in ShapedText.Glyph glyph, TextStyle style, float size) =>
        glyph.Advance * size + (glyph.Advance > 0 ? style.Spacing : 0);

    /// <summary>Drops lines that do not fit and ends the last one in an ellipsis where text is missing.</summary>
    private void Cut(float width, float height)
    {
        var fitting = lines.Count;
        while (fitting > 1 && NeededHeight(Size, fitting) > height + 0.5f) fitting--;
        var last = lines[fitting - 1];
        if (fitting == lines.Count && last.Width <= width + 0.5f) return;

        lines.RemoveRange(fitting, lines.Count - fitting);
        var ellipsis = text.Glyphs[text.Length].Advance * Size;
        while (last.End > last.Start && (last.Width + ellipsis > width || text.Glyphs[last.End - 1].IsSpace))
            last.Width -= Advance(text.Glyphs[--last.End], style, Size);
        lines[^1] = last with { Width = last.Width + ellipsis, IsCut = true };
    }

    /// <summary>Cap height of the first line, then line heights, then the descent of the last line.</summary>
    private float NeededHeight(float size, int count) =>
        (lines.Take(count).Skip(1).Sum(static line => line.Scale) * style.Leading + text.Cap * lines[0].Scale + 0.25f) * size;

    private float FirstTop(float height) => style.Height switch
    {
        TextHeight.Top => 0.1f * Size,
        TextHeight.Bottom => height - Height - 0.2f * Size,
        _ => (height - Height) / 2, // capitals stand in the middle, which looks right on a button
    };

    private void PlaceGlyphs(float width)
    {
        Dictionary<(Color?, FontFace, float Size, bool IsItalic), (List<ushort> Ids, List<SKPoint> Places)> pieces = [];
        var baseline = Top + text.Cap * lines[0].Scale * Size;
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if (i > 0) baseline += line.Scale * Size * style.Leading;
            var pen = Side(line, width);
            foreach (var (start, end) in InDrawingOrder(line))
            {
                var run = text.Runs[text.Glyphs[start].Run];
                if (run.Mark.Sprite is { } sprite)
                {
                    PlaceSprite(sprite, run.Mark, pen, baseline);
                    pen += Advance(text.Glyphs[start], style, Size);
                    continue;
                }
                var key = (run.Mark.Color, run.Face, Size * run.Mark.Scale, run.Mark.IsItalic);
                if (!pieces.TryGetValue(key, out var piece)) pieces.Add(key, piece = (new(text.Length), new(text.Length)));
                var isLeftwards = run.Level % 2 == 1;
                for (var step = 0; step < end - start; step++)
                {
                    var at = isLeftwards ? end - 1 - step : start + step;
                    var glyph = text.Glyphs[at];
                    if (glyph.Hyphen > 0 && at != line.End - 1) continue;
                    piece.Ids.Add(glyph.Id);
                    piece.Places.Add(new(pen + glyph.Right * Size, baseline - glyph.Up * Size));
                    pen += Advance(glyph, style, Size);
                }
            }
        }

        using SKTextBlobBuilder builder = new();
        foreach (var ((color, face, size, isItalic), (ids, places)) in pieces)
        {
            builder.AddPositionedRun(CollectionsMarshal.AsSpan(ids), face.At(size, isItalic), CollectionsMarshal.AsSpan(places));
            if (builder.Build() is { } letters) Pieces.Add((letters, color));
        }
    }

    private void PlaceSprite(string name, TextMark mark, float pen, float baseline)
    {
        var size = Size * mark.Scale;
        var middle = baseline - (text.Cap * mark.Scale / 2 + mark.Rise) * Size;
        Sprites.Add((name, mark.IsSpriteTinted, SKRect.Create(pen + size * 0.04f, middle - size * SpriteSize / 2, size * SpriteSize, size * SpriteSize)));
    }

    private float Side(Line line, float width) => style.Side switch
    {
        TextSide.Center => (width - line.Width) / 2,
        TextSide.Right => width - line.Width,
        _ => text.IsRightToLeft ? width - line.Width : 0,
    };

    /// <summary>The runs of a line in visual order: sequences of each level are reversed, the highest level first.</summary>
    private List<(int Start, int End)> InDrawingOrder(Line line)
    {
        var end = line.End;
        while (end > line.Start && text.Glyphs[end - 1].IsSpace) end--;
        List<(int Start, int End)> runs = [];
        for (var i = line.Start; i < end; i++)
        {
            if (i == line.Start || text.Glyphs[i].Run != text.Glyphs[i - 1].Run) runs.Add((i, i));
            runs[^1] = (runs[^1].Start, i + 1);
        }
        if (line.IsCut) runs.Add((text.Length, text.Length + 1));

        for (var level = runs.Count == 0 ? 0 : runs.Max(Level); level > 0; level--)
        {
            for (var first = 0; first < runs.Count; first++)
            {
                var count = runs.Skip(first).TakeWhile(run => Level(run) >= level).Count();
                runs.Reverse(first, count);
                first += count;
            }
        }
        return runs;

        int Level((int Start, int End) run) => text.Runs[text.Glyphs[run.Start].Run].Level;
    }

    private record struct Line(int Start)
    {
        public int End { get; set; }
        public float Width { get; set; }
        public float Scale { get; set; }
        public bool IsCut { get; set; }
    }
}
