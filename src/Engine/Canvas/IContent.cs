using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>A component that knows how large it wants to be: a text, a picture, a group of children.</summary>
public interface IContent
{
    /// <summary>The size that is just enough. A width is given where it is settled already, as for a text that wraps.</summary>
    Vector2 Measure(float? width);
}
