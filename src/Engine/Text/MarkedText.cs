using System.Globalization;
using System.Text;

namespace Farshot.Engine.Text;

/// <summary>
/// Parser of rich-text tags: color, size, b, i, sprite, voffset, cspace. A tag without an end lasts to the end of the text; an
/// unknown one stays in the text.
/// </summary>
internal sealed class MarkedText
{
    public const char SpritePlace = '\uFFFC';

    private readonly float size;
    private readonly StringBuilder plain = new();
    private readonly List<(string Name, Func<TextMark, TextMark> Apply)> open = [];

    public MarkedText(string source, float size)
    {
        this.size = size;
        var rest = 0;
        for (var at = source.IndexOf('<'); at >= 0; at = source.IndexOf('<', at + 1))
        {
            var end = source.IndexOf('>', at);
            if (end < 0) break;
            plain.Append(source, rest, at - rest);
            rest = at;
            if (!Read(source[(at + 1)..end])) continue;
            rest = end + 1;
            at = end;
        }
        Text = plain.Append(source, rest, source.Length - rest).ToString();
    }

    public string Text { get; }

    /// <summary>The formatting, each valid from its start to the start of the next.</summary>
    public List<(int Start, TextMark Mark)> Marks { get; } = [(0, new())];

    private bool Read(string tag)
    {
        if (tag.StartsWith('/')) return Close(tag[1..]);
        if (tag.StartsWith('#')) tag = $"color={tag}";
        var nameEnd = tag.IndexOfAny(['=', ' ']);
        var name = nameEnd < 0 ? tag : tag[..nameEnd];
        var value = nameEnd < 0 ? "" : tag[(nameEnd + 1)..].Trim('"', ' ');
        switch (name)
        {
            case "b": return Open(name, static mark => mark with { IsBold = true });
            case "i": return Open(name, static mark => mark with { IsItalic = true });
            case "color": return Color.TryParse(value, out var color) && Open(name, mark => mark with { Color = color });
            case "size": return Length(value) is { } scale && Open(name, mark => mark with { Scale = value[0] is '+' or '-' ? 1 + scale : scale });
            case "voffset": return Length(value) is { } rise && Open(name, mark => mark with { Rise = rise });
            case "cspace": return Length(value) is { } spacing && Open(name, mark => mark with { Spacing = spacing });
            case "sprite": return PlaceSprite(value);
            default: return false;
        }
    }

    private bool Open(string name, Func<TextMark, TextMark> apply)
    {
        open.Add((name, apply));
        MarkHere();
        return true;
    }

    private bool Close(string name)
    {
        var last = open.FindLastIndex(tag => tag.Name == name);
        if (last < 0) return name is "b" or "i" or "color" or "size" or "voffset" or "cspace";
        open.RemoveAt(last);
        MarkHere();
        return true;
    }

    private void MarkHere()
    {
        TextMark mark = new();
        foreach (var (_, apply) in open) mark = apply(mark);
        Marks.Add((plain.Length, mark));
    }

    /// <summary>Parses a sprite tag's value: 2, or name="Coin" tint=1.</summary>
    private bool PlaceSprite(string value)
    {
        var isTinted = value.EndsWith("tint=1", StringComparison.Ordinal);
        if (isTinted) value = value[..^"tint=1".Length];
        var key = value.Replace("name=", "").Replace("index=", "").Trim('"', ' ');
        Marks.Add((plain.Length, Marks[^1].Mark with { Sprite = key, IsSpriteTinted = isTinted }));
        plain.Append(SpritePlace);
        MarkHere();
        return true;
    }

    /// <summary>Parses a length (80%, 0.1em or canvas units) into multiples of the font size.</summary>
    private float? Length(string value)
    {
        var (number, unit) = value switch
        {
            [.. var part, '%'] => (part, 0.01f),
            [.. var part, 'e', 'm'] => (part, 1f),
            [.. var part, 'p', 'x'] => (part, 1 / size),
            _ => (value, 1 / size),
        };
        return float.TryParse(number, CultureInfo.InvariantCulture, out var length) ? length * unit : null;
    }
}
