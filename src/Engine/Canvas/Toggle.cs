using Farshot.Engine.Input;

namespace Farshot.Engine.Canvas;

/// <summary>Something that is on or off, and changes with every click.</summary>
public sealed class Toggle : Component, IPressable
{
    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Toggled?.Invoke(value);
        }
    }

    public event Action<bool>? Toggled;

    public void Press(in Pointer pointer) { }

    public void Release(in Pointer pointer, bool isClick)
    {
        if (isClick) IsOn = !IsOn;
    }
}
