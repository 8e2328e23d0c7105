namespace Farshot.Engine.Text;

/// <summary>A colour for each corner of a text.</summary>
public sealed record TextGradient(Color TopLeft, Color TopRight, Color BottomLeft, Color BottomRight)
{
    public TextGradient(Color top, Color bottom) : this(top, top, bottom, bottom) { }
}
