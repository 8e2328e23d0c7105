using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Last callback when the connection to the X server breaks. Xlib ends the process after its error handler in any case, so the
/// handler is the only place to save.
/// </summary>
internal static partial class DisplayLoss
{
    private const string Xlib = "libX11.so.6";

    private static readonly ErrorHandler Handler = HandleError; // keeps the delegate alive, as Xlib only has its address
    private static Action? lastWork;

    private delegate int ErrorHandler(nint display);

    /// <summary>Registers the callback until the result is disposed. Does nothing on systems without Xlib.</summary>
    public static IDisposable? Handle(Action lastWork)
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Xlib, out _)) return null;
        DisplayLoss.lastWork = lastWork;
        XSetIOErrorHandler(Marshal.GetFunctionPointerForDelegate(Handler));
        return new Registration();
    }

    private static int HandleError(nint display)
    {
        var work = lastWork;
        lastWork = null;
        if (work is null) return 0;
        try
        {
            work();
            Log.Info("The display was lost, and the game is saved");
        }
        catch (Exception error) { Log.Error("The display was lost, and the game could not end in order", error); } // exceptions must not reach Xlib
        return 0;
    }

    [LibraryImport(Xlib)] private static partial nint XSetIOErrorHandler(nint handler);

    private sealed class Registration : IDisposable
    {
        public void Dispose() => lastWork = null;
    }
}
