using System.Numerics;

namespace Farshot.Engine.Canvas;

/// <summary>A component with a preferred size, such as a text, a picture or a layout group.</summary>
public interface IContent
{
    /// <summary>Returns the smallest sufficient size. A width is given where it is fixed already, as for a wrapped text.</summary>
    Vector2 Measure(float? width);
}
