using Farshot.Engine.Input;

namespace Farshot.Engine.Canvas;

/// <summary>A component that reacts when its object, or something inside it, is pressed.</summary>
public interface IPressable
{
    void Press(in Pointer pointer);

    /// <summary>Ends the press. It was a click when the pointer was let go above the object; not when a list took it to scroll.</summary>
    void Release(in Pointer pointer, bool isClick);
}
