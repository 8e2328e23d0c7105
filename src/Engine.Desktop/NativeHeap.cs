using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Has large blocks of native memory, such as pictures, go back to the system as soon as they are freed. By itself the C library
/// of Linux soon keeps them among the small ones, where they leave holes that nothing else fits.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int LargeBlockOption = -3; // M_MMAP_THRESHOLD
    private const int LargeBlock = 128 * 1024;

    public static void Tidy()
    {
        if (Find("mallopt") is var set and not 0) ((delegate* unmanaged<int, int, int>)set)(LargeBlockOption, LargeBlock);
    }

    /// <summary>Gives back what lies free between the small blocks. Takes some milliseconds.</summary>
    public static void GiveBack()
    {
        if (Find("malloc_trim") is var trim and not 0) ((delegate* unmanaged<nint, int>)trim)(0);
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;
}
