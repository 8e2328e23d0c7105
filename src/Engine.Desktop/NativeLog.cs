using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>Forwards the warnings of the native library to the game's log.</summary>
internal static unsafe class NativeLog
{
    /// <summary>Beginnings of the warnings when there is no screen, no OpenGL, or an older one.</summary>
    private static readonly string[] Fatal = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543"];

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Write(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments);
        Log.Warning(text);
        if (!Fatal.Any(start => text.StartsWith(start, StringComparison.Ordinal))) return;
        NativeMessageBox.Tell("No window can be opened: the game needs a screen and OpenGL 3.3.");
        Environment.Exit(1); // the library would continue without a window, and crash
    }
}
