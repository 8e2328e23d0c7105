using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Has all but small blocks of native memory go back to the system as soon as they are freed. By itself the C library of Linux
/// keeps them among the small ones, where they leave holes that nothing else fits. Blocks of their own also take only the pages
/// that are written to: software OpenGL reserves about a megabyte for each way to draw something, and uses a small part of it.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int LargeBlock = 32 * 1024; // the size of what software OpenGL reserves
    private static readonly (int Option, int Value)[] Settings =
    [
        (-3, LargeBlock), // M_MMAP_THRESHOLD
        (-4, 20_000), // M_MMAP_MAX: the system allows 65,530 in all, and the collector needs some
        (-2, LargeBlock / 2), // M_TOP_PAD: what is kept in reserve would be used for large blocks
        (-1, LargeBlock * 2), // M_TRIM_THRESHOLD
    ];

    public static void Tidy()
    {
        var place = Find("mallopt");
        if (place == 0) return;
        var set = (delegate* unmanaged<int, int, int>)place;
        foreach (var (option, value) in Settings) set(option, value);
    }

    /// <summary>Gives back what lies free between the small blocks. Takes some milliseconds.</summary>
    public static void GiveBack()
    {
        if (Find("malloc_trim") is var trim and not 0) ((delegate* unmanaged<nint, int>)trim)(0);
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;
}
