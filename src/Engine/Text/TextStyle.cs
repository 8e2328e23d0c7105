namespace Farshot.Engine.Text;

public enum TextSide { Left, Center, Right }

public enum TextHeight { Top, Middle, Bottom }

/// <summary>Text style: size, alignment, wrapping, outline. Lengths are in canvas units. The colour belongs to the label.</summary>
public sealed record TextStyle(float Size)
{
    /// <summary>When set, a text too long for its box shrinks, down to this size.</summary>
    public float MinSize { get; init; }

    public bool IsBold { get; init; } = true;
    public TextSide Side { get; init; } = TextSide.Center;
    public TextHeight Height { get; init; } = TextHeight.Middle;

    /// <summary>Breaks lines at the width of the box.</summary>
    public bool Wraps { get; init; }

    /// <summary>Ends in an ellipsis where even the smallest size does not fit.</summary>
    public bool IsCut { get; init; }

    /// <summary>Line height, as a multiple of the font size.</summary>
    public float Leading { get; init; } = 1.12f;

    /// <summary>Letter spacing.</summary>
    public float Spacing { get; init; }

    /// <summary>The width of the contour around the letters.</summary>
    public float Outline { get; init; }

    /// <summary>Extra height of the outline below the letters, which gives them weight.</summary>
    public float Drop { get; init; }

    public Color OutlineColor { get; init; } = Color.Black;

    /// <summary>A gradient across the whole text, multiplied with the label's colour.</summary>
    public TextGradient? Gradient { get; init; }
}
