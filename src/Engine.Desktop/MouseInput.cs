using Farshot.Engine.Input;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>Reports the mouse over the window as the first finger; touch screens of desktop systems drive the mouse too.</summary>
internal sealed class MouseInput(Pointers pointers)
{
    private bool isPressed;
    private bool isFocused;

    public void Read()
    {
        var place = Raylib.GetMousePosition();
        if (Raylib.GetMouseWheelMove() is var notches and not 0) pointers.TurnWheel(place, notches);
        var hasLostFocus = isFocused && !Raylib.IsWindowFocused();
        isFocused = Raylib.IsWindowFocused();
        if (hasLostFocus)
        {
            pointers.CancelAll(); // the button may come up where this window cannot see it
            isPressed = false;
        }
        else if (Raylib.IsMouseButtonPressed(MouseButton.Left)) isPressed = true;

        if (!isPressed) pointers.Hover(0, place);
        else if (Raylib.IsMouseButtonDown(MouseButton.Left)) pointers.Press(0, place);
        else
        {
            pointers.Release(0, place);
            isPressed = false;
        }
    }
}
