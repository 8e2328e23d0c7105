using Farshot.Engine.Input;

namespace Farshot.Engine.Canvas;

/// <summary>Click event of an interface object.</summary>
public sealed class Clickable : Component, IPressable
{
    public event Action? Clicked;

    public void Press(in Pointer pointer) { }

    public void Release(in Pointer pointer, bool isClick)
    {
        if (isClick) Clicked?.Invoke();
    }
}
