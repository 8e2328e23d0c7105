namespace Farshot.Engine.Text;

public enum TextSide { Left, Center, Right }

public enum TextHeight { Top, Middle, Bottom }

/// <summary>How a text is set. Lengths are in canvas units. The colour belongs to the label, not to the style.</summary>
public sealed record TextStyle(float Size)
{
    /// <summary>When set, a text too long for its box shrinks, down to this size.</summary>
    public float MinSize { get; init; }

    public bool IsBold { get; init; } = true;
    public TextSide Side { get; init; } = TextSide.Center;
    public TextHeight Height { get; init; } = TextHeight.Middle;

    /// <summary>Goes on in the next line where the box ends.</summary>
    public bool Wraps { get; init; }

    /// <summary>Ends in "…" where even the smallest size has no room.</summary>
    public bool IsCut { get; init; }

    /// <summary>The distance from one line to the next, in sizes.</summary>
    public float Leading { get; init; } = 1.12f;

    /// <summary>Added between letters.</summary>
    public float Spacing { get; init; }

    /// <summary>The width of the contour around the letters.</summary>
    public float Outline { get; init; }

    /// <summary>How far the contour is drawn out below, which gives letters weight.</summary>
    public float Drop { get; init; }

    public Color OutlineColor { get; init; } = Color.Black;

    /// <summary>Colours that run across the whole text, mixed with the label's colour.</summary>
    public TextGradient? Gradient { get; init; }
}
