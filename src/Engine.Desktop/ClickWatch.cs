using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Counts the presses of the left mouse button through the operating system. The window library polls once per frame and misses a
/// click that begins and ends in between: a tap on a touchpad, or any click during a slow frame.
/// </summary>
internal abstract partial class ClickWatch : IDisposable
{
    /// <summary>Creates the implementation for this system; null if there is none.</summary>
    public static ClickWatch? Start()
    {
        try
        {
            return OperatingSystem.IsWindows() ? new WindowsWatch() : OperatingSystem.IsLinux() ? X11Watch.Start() : null;
        }
        catch (DllNotFoundException) { return null; }
    }

    /// <summary>Returns the number of presses since the last call, over any window.</summary>
    public abstract int Take();

    public virtual void Dispose() { }

    private sealed partial class WindowsWatch : ClickWatch
    {
        private const int LeftButton = 1;
        private const int RightButton = 2;
        private const int SwappedButtons = 23;

        // the lowest bit: pressed since the last call
        public override int Take() => GetAsyncKeyState(GetSystemMetrics(SwappedButtons) == 0 ? LeftButton : RightButton) & 1;

        [LibraryImport("user32")]
        private static partial short GetAsyncKeyState(int key);

        [LibraryImport("user32")]
        private static partial int GetSystemMetrics(int index);
    }

    /// <summary>Receives raw events of the pointer devices through its own connection to the X server.</summary>
    private sealed unsafe partial class X11Watch : ClickWatch
    {
        private const int GenericEvent = 35;
        private const int RawButtonPress = 15;
        private const int AllMasterDevices = 1;

        private readonly nint display;

        private X11Watch(nint display) => this.display = display;

        public static new X11Watch? Start()
        {
            var display = XOpenDisplay(0);
            if (display == 0) return null;
            byte* wanted = stackalloc byte[4];
            wanted[RawButtonPress >> 3] = 1 << (RawButtonPress & 7);
            EventMask mask = new() { Device = AllMasterDevices, Length = 4, Bits = wanted };
            var (major, minor) = (2, 2);
            if (XIQueryVersion(display, ref major, ref minor) == 0 && XISelectEvents(display, XDefaultRootWindow(display), &mask, 1) == 0) return new(display);
            _ = XCloseDisplay(display);
            return null;
        }

        public override int Take()
        {
            var presses = 0;
            Event next;
            while (XPending(display) > 0)
            {
                _ = XNextEvent(display, &next);
                if (next.Type != GenericEvent || XGetEventData(display, &next) == 0) continue;
                if (next.Kind == RawButtonPress && ((RawEvent*)next.Data)->Button == 1) presses++;
                XFreeEventData(display, &next);
            }
            return presses;
        }

        public override void Dispose() => _ = XCloseDisplay(display);

        [StructLayout(LayoutKind.Sequential)]
        private struct EventMask
        {
            public int Device;
            public int Length;
            public byte* Bits;
        }

        [StructLayout(LayoutKind.Explicit, Size = 192)]
        private struct Event
        {
            [FieldOffset(0)] public int Type;
            [FieldOffset(36)] public int Kind;
            [FieldOffset(48)] public nint Data;
        }

        [StructLayout(LayoutKind.Explicit)]
        private struct RawEvent
        {
            [FieldOffset(56)] public int Button;
        }

        [LibraryImport("libX11.so.6")]
        private static partial nint XOpenDisplay(nint name);

        [LibraryImport("libX11.so.6")]
        private static partial int XCloseDisplay(nint display);

        [LibraryImport("libX11.so.6")]
        private static partial nint XDefaultRootWindow(nint display);

        [LibraryImport("libX11.so.6")]
        private static partial int XPending(nint display);

        [LibraryImport("libX11.so.6")]
        private static partial int XNextEvent(nint display, Event* next);

        [LibraryImport("libX11.so.6")]
        private static partial int XGetEventData(nint display, Event* next);

        [LibraryImport("libX11.so.6")]
        private static partial void XFreeEventData(nint display, Event* next);

        [LibraryImport("libXi.so.6")]
        private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

        [LibraryImport("libXi.so.6")]
        private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
    }
}
