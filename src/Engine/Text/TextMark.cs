namespace Farshot.Engine.Text;

/// <summary>How a stretch of a text differs from its style. Lengths are in sizes of the style.</summary>
internal readonly record struct TextMark()
{
    public Color? Color { get; init; }
    public float Scale { get; init; } = 1;
    public bool IsBold { get; init; }
    public bool IsItalic { get; init; }
    public float Rise { get; init; }
    public float Spacing { get; init; }

    /// <summary>The name or number of the picture that stands in the place of a letter.</summary>
    public string? Sprite { get; init; }
    public bool IsSpriteTinted { get; init; }
}
