using System.Globalization;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Unmaps the code of LLVM, with which OpenGL drivers on Linux compile shaders, while it is not used: 50 MB of resident memory with
/// software rendering. The system keeps the pages in its file cache, and maps them again as soon as a shader is compiled.
/// </summary>
internal static partial class ShaderCompilerPages
{
    private const int DontNeed = 4; // MADV_DONTNEED: for read-only pages of a file, nothing is lost
    private const int MillisecondsBetweenReleases = 4_000; // mapping all pages again takes some milliseconds

    private static (nint Start, nint Length)[]? code;
    private static long lastRelease = Environment.TickCount64;

    /// <summary>Unmaps the pages that were used since the last time. Call it after every frame.</summary>
    public static void Release()
    {
        if (!OperatingSystem.IsLinux() || Environment.TickCount64 - lastRelease < MillisecondsBetweenReleases) return;
        lastRelease = Environment.TickCount64;
        foreach (var (start, length) in code ??= [.. FindCode()]) _ = Advise(start, length, DontNeed);
    }

    /// <summary>Reads the address ranges of the library's code, with lines such as "7f00-7fff r-xp 0000 08:01 42 /usr/lib/libLLVM-15.so.1".</summary>
    private static IEnumerable<(nint Start, nint Length)> FindCode()
    {
        foreach (var line in File.ReadLines("/proc/self/maps"))
        {
            if (!line.Contains("/libLLVM", StringComparison.Ordinal) || !line.Contains(" r-xp ", StringComparison.Ordinal)) continue;
            var range = line.Split(' ')[0].Split('-');
            var start = nint.Parse(range[0], NumberStyles.HexNumber, CultureInfo.InvariantCulture);
            yield return (start, nint.Parse(range[1], NumberStyles.HexNumber, CultureInfo.InvariantCulture) - start);
        }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
