namespace Farshot.Engine.Text;

/// <summary>Formatting of a part of a text, as a difference from its style. Lengths are multiples of the font size.</summary>
internal readonly record struct TextMark()
{
    public Color? Color { get; init; }
    public float Scale { get; init; } = 1;
    public bool IsBold { get; init; }
    public bool IsItalic { get; init; }
    public float Rise { get; init; }
    public float Spacing { get; init; }

    /// <summary>The name or number of an inline sprite.</summary>
    public string? Sprite { get; init; }
    public bool IsSpriteTinted { get; init; }
}
