using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Farshot.Desktop.Tests;

/// <summary>Simulates mouse input on the system level: the window cannot tell it from a real mouse. Needs an X server.</summary>
internal sealed partial class Mouse : IDisposable
{
    private const uint Left = 1;

    private readonly nint display = XOpenDisplay(null);

    public Mouse()
    {
        if (display == 0) throw new InvalidOperationException("There is no X server to move a mouse on.");
    }

    /// <param name="pixels">From the window's top left.</param>
    public void MoveTo(Vector2 pixels)
    {
        var window = Raylib.GetWindowPosition();
        _ = XTestFakeMotionEvent(display, -1, (int)MathF.Round(window.X + pixels.X), (int)MathF.Round(window.Y + pixels.Y), 0);
        _ = XFlush(display);
    }

    public void Press() => Button(isDown: true);
    public void Release() => Button(isDown: false);

    public void Dispose() => _ = XCloseDisplay(display);

    private void Button(bool isDown)
    {
        _ = XTestFakeButtonEvent(display, Left, isDown ? 1 : 0, 0);
        _ = XFlush(display);
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport("libXtst.so.6")]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int isDown, nuint delay);
}
