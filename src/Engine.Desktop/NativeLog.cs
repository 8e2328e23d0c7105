using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>Forwards the warnings of the native library to the game's log.</summary>
internal static unsafe class NativeLog
{
    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Write(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (text.StartsWith("GLFW: Failed to initialize", StringComparison.Ordinal))
        {
            Log.Error("No window can be opened: the game needs a screen and OpenGL 3.3.");
            Environment.Exit(1); // the library would continue without a window, and crash
        }
        Log.Warning(text);
    }
}
