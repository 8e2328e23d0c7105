using Farshot.Engine.Input;

namespace Farshot.Engine.Canvas;

/// <summary>A component that reacts to presses on its object or inside it.</summary>
public interface IPressable
{
    void Press(in Pointer pointer);

    /// <summary>
    /// Ends the press. It is a click when the pointer was released above the object, and not when a scroll view took over the drag.
    /// </summary>
    void Release(in Pointer pointer, bool isClick);
}
