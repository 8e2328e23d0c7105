using System.Numerics;
using Farshot.Engine.Input;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>Reports the mouse over the window as the first finger; touch screens of desktop systems drive the mouse too.</summary>
internal sealed class MouseInput(Pointers pointers) : IDisposable
{
    private readonly ClickWatch? watch = ClickWatch.Start();
    private bool isPressed;
    private bool isFocused;
    private int unseen; // presses that the watch has counted and the window has not shown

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
        var begins = Raylib.IsMouseButtonPressed(MouseButton.Left);
        TapUnseen(place, begins);
        isPressed |= begins && !hasLostFocus;

        if (!isPressed) pointers.Hover(0, place);
        else if (Raylib.IsMouseButtonDown(MouseButton.Left)) pointers.Press(0, place);
        else
        {
            pointers.Release(0, place);
            isPressed = false;
        }
    }

    public void Dispose() => watch?.Dispose();

    /// <summary>A press that the window has not shown a frame after it was counted was over before the window looked.</summary>
    private void TapUnseen(Vector2 place, bool begins)
    {
        var before = unseen;
        unseen += (watch?.Take() ?? 0) - (begins ? 1 : 0);
        if (before == 0 || Math.Sign(before) != Math.Sign(unseen)) return;
        unseen = 0;
        if (before < 0 || isPressed || !isFocused || !Raylib.IsCursorOnScreen()) return; // elsewhere
        pointers.Press(0, place);
        pointers.Release(0, place);
    }
}
