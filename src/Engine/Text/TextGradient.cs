namespace Farshot.Engine.Text;

/// <summary>A four-corner colour gradient across a text.</summary>
public sealed record TextGradient(Color TopLeft, Color TopRight, Color BottomLeft, Color BottomRight)
{
    public TextGradient(Color top, Color bottom) : this(top, top, bottom, bottom) { }
}
