using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Configures the C library's allocator on Linux to return large blocks, such as pictures, to the system as soon as they are freed.
/// By default it soon keeps them among the small ones, which fragments the heap.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimOption = -1, TopPadOption = -2, LargeBlockOption = -3, ArenasOption = -8; // M_TRIM_THRESHOLD, M_TOP_PAD, M_MMAP_THRESHOLD, M_ARENA_MAX
    private const int MostArenas = 2; // by default each thread gets one, with its own unused memory
    private const int LargeBlock = 128 * 1024;
    private const int MostFree = 64 * 1024 * 1024; // software OpenGL allocates and frees this much in every frame; page faults would take as long as drawing
    private const int SparseBlock = 16 * 1024;

    private const int MostMillisecondsKept = 8_000;

    private static delegate* unmanaged<int, int, int> set; // null where this is not supported
    private static delegate* unmanaged<nint, int> trim;
    private static long givenBack; // time of the last trim
    private static bool hasLinked; // since then

    public static void Configure()
    {
        set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        trim = (delegate* unmanaged<nint, int>)Find("malloc_trim");
        if (set is null) return;
        set(LargeBlockOption, LargeBlock);
        set(ArenasOption, MostArenas);
        set(TrimOption, MostFree);
    }

    /// <summary>
    /// Links a shader program. Software OpenGL reserves about a megabyte for each, in blocks of 32 KB of which it uses a small part. As
    /// separate blocks, or in trimmed memory, they only take the pages that are written to. These settings are too expensive at other
    /// times, as every frame needs such blocks.
    /// </summary>
    public static void Link(uint program)
    {
        if (set is null)
        {
            Gl.LinkProgram(program);
            return;
        }
        if (trim is not null) trim(0);
        set(LargeBlockOption, SparseBlock);
        set(TopPadOption, 0); // reserved memory would be used first
        Gl.LinkProgram(program);
        set(TopPadOption, LargeBlock);
        set(LargeBlockOption, LargeBlock);
        hasLinked = true;
    }

    /// <summary>
    /// Trims the heap after new programs were linked, and from time to time for freed pages of the interface. Call it after every
    /// frame.
    /// </summary>
    public static void TrimIfDue()
    {
        if (hasLinked) (hasLinked, givenBack) = (false, 0); // in the next frame: compiling has taken long enough
        else if (Environment.TickCount64 - givenBack > MostMillisecondsKept) Trim();
    }

    /// <summary>
    /// Trims the heap: returns free memory between the small blocks to the system, except for what the next frame needs again. Takes some
    /// milliseconds.
    /// </summary>
    public static void Trim()
    {
        if (trim is not null) trim(MostFree);
        givenBack = Environment.TickCount64;
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;
}
