using System.Numerics;
using Farshot.Engine.Input;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>Mouse input of the window, reported as the first pointer; touch screens of desktop systems control the mouse too.</summary>
internal sealed class MouseInput(Pointers pointers) : IDisposable
{
    private readonly ClickWatch? watch = ClickWatch.Start();
    private bool isPressed;
    private bool isFocused;
    private int unseen; // presses that the watch has counted but the window has not reported

    public void Read()
    {
        var place = Raylib.GetMousePosition() * (OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One); // macOS reports points, not pixels
        if (Raylib.GetMouseWheelMove() is var notches and not 0) pointers.TurnWheel(place, notches);
        var hasLostFocus = isFocused && !Raylib.IsWindowFocused();
        isFocused = Raylib.IsWindowFocused();
        if (hasLostFocus)
        {
            pointers.CancelAll(); // the button may be released outside this window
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

    /// <summary>Ignores the presses since the last call: they were meant for other windows.</summary>
    public void Skip()
    {
        watch?.Take();
        unseen = 0;
    }

    public void Dispose() => watch?.Dispose();

    /// <summary>
    /// Simulates a click for a press that the window has not reported a frame after it was counted: it ended before the window
    /// polled.
    /// </summary>
    private void TapUnseen(Vector2 place, bool begins)
    {
        var before = unseen;
        unseen += (watch?.Take() ?? 0) - (begins ? 1 : 0);
        if (before == 0 || Math.Sign(before) != Math.Sign(unseen)) return;
        unseen = 0;
        if (before < 0 || isPressed || !isFocused || !Raylib.IsCursorOnScreen()) return; // over another window
        pointers.Press(0, place);
        pointers.Release(0, place);
    }
}
