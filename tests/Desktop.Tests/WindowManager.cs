using System.Runtime.InteropServices;
using System.Text;

namespace Farshot.Desktop.Tests;

/// <summary>Minimizes, restores and scales windows like a desktop. Needs an X server without a window manager.</summary>
internal sealed partial class WindowManager : IDisposable
{
    private const int Normal = 1;
    private const int Iconic = 3;
    private const nuint ResourceManager = 23; // atoms that every X server knows
    private const nuint Text = 31;

    private readonly nint display = XOpenDisplay(null);

    public WindowManager()
    {
        if (display == 0) throw new InvalidOperationException("There is no X server.");
    }

    /// <summary>Sets the scale of the windows that are opened from now on; 96 is the usual one.</summary>
    public unsafe void SetDotsPerInch(int dots)
    {
        var text = Encoding.ASCII.GetBytes($"Xft.dpi: {dots}\n");
        fixed (byte* values = text) _ = XChangeProperty(display, XDefaultRootWindow(display), ResourceManager, Text, 8, 0, values, text.Length);
        _ = XSync(display, 0);
    }

    public void Minimize(string title) => SetState(title, Iconic);
    public void Restore(string title) => SetState(title, Normal);

    public void Dispose() => _ = XCloseDisplay(display);

    private unsafe void SetState(string title, int state)
    {
        var name = XInternAtom(display, "WM_STATE", 0);
        var values = stackalloc nint[] { state, 0 };
        _ = XChangeProperty(display, Find(title), name, name, 32, 0, values, 2);
        _ = XSync(display, 0);
    }

    private unsafe nuint Find(string title)
    {
        _ = XQueryTree(display, XDefaultRootWindow(display), out _, out _, out var windows, out var count);
        try
        {
            for (var i = 0; i < count; i++)
            {
                if (XFetchName(display, windows[i], out var name) == 0) continue;
                var isWanted = Marshal.PtrToStringUTF8(name) == title;
                _ = XFree(name);
                if (isWanted) return windows[i];
            }
        }
        finally { _ = XFree((nint)windows); }
        throw new InvalidOperationException($"There is no window {title}.");
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nuint XInternAtom(nint display, string name, int isOnlyKnown);

    [LibraryImport("libX11.so.6")]
    private static unsafe partial int XChangeProperty(nint display, nuint window, nuint property, nuint type, int format, int mode, void* data, int count);

    [LibraryImport("libX11.so.6")]
    private static unsafe partial int XQueryTree(nint display, nuint window, out nuint root, out nuint parent, out nuint* children, out uint count);

    [LibraryImport("libX11.so.6")]
    private static partial int XFetchName(nint display, nuint window, out nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(nint data);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);
}
