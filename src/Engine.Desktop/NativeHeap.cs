using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Has large blocks of native memory, such as pictures, go back to the system as soon as they are freed. By itself the C library
/// of Linux soon keeps them among the small ones, where they leave holes that nothing else fits.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimOption = -1, TopPadOption = -2, LargeBlockOption = -3, ArenasOption = -8; // M_TRIM_THRESHOLD, M_TOP_PAD, M_MMAP_THRESHOLD, M_ARENA_MAX
    private const int MostArenas = 2; // each thread would get one, and keep what is left in it
    private const int LargeBlock = 128 * 1024;
    private const int MostFree = 64 * 1024 * 1024; // software OpenGL allocates and frees so much in every frame; page faults would take as long as drawing
    private const int SparseBlock = 32 * 1024;

    private const int MillisecondsBetweenLinks = 30; // within a frame
    private const int MostMillisecondsKept = 8_000;

    private static delegate* unmanaged<int, int, int> set; // null where there is nothing to set
    private static delegate* unmanaged<nint, int> trim;
    private static long givenBack; // when
    private static bool hasLinked; // since then

    public static void Tidy()
    {
        set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        trim = (delegate* unmanaged<nint, int>)Find("malloc_trim");
        if (set is null) return;
        set(LargeBlockOption, LargeBlock);
        set(ArenasOption, MostArenas);
        set(TrimOption, MostFree);
    }

    /// <summary>
    /// Links a program. Software OpenGL reserves about a megabyte for each, in blocks of which it uses a small part: as blocks of
    /// their own, or in a place that has been given back, they take only the pages that are written to. At other times this would
    /// cost too much, as every frame needs such blocks.
    /// </summary>
    public static void Link(uint program)
    {
        if (set is null)
        {
            Gl.LinkProgram(program);
            return;
        }
        if (Environment.TickCount64 - givenBack > MillisecondsBetweenLinks) GiveBack();
        set(LargeBlockOption, SparseBlock);
        set(TopPadOption, 0); // what is kept in reserve would be used first
        Gl.LinkProgram(program);
        set(TopPadOption, LargeBlock);
        set(LargeBlockOption, LargeBlock);
        hasLinked = true;
    }

    /// <summary>Gives back what new programs have left, and now and then what pages leave that nobody sees any more. Called after every frame.</summary>
    public static void Settle()
    {
        if (hasLinked || Environment.TickCount64 - givenBack > MostMillisecondsKept) GiveBack();
    }

    /// <summary>Gives back what lies free between the small blocks. Takes some milliseconds.</summary>
    public static void GiveBack()
    {
        if (trim is not null) trim(0);
        (givenBack, hasLinked) = (Environment.TickCount64, false);
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, function, out var found) ? found : 0;
}
