using System.Globalization;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Unmaps the code of LLVM, with which OpenGL drivers on Linux compile shaders, while it is not used: 50 MB of resident memory with
/// software rendering. The system keeps the pages in its file cache, and maps those that are needed again: few while the driver finds
/// its shaders in its own cache on disk.
/// </summary>
internal sealed partial class ShaderCompilerPages : IDisposable
{
    private const int DontNeed = 4; // MADV_DONTNEED: nothing is lost, as the pages are read-only
    private const int MillisecondsBetweenReleases = 4_000; // mapping the pages again takes some milliseconds

    private readonly Lock gate = new();
    private readonly Timer? timer; // on another thread, as it would hold up a frame; null if the library is not loaded
    private bool isDisposed;

    /// <summary>Begins to unmap the pages every few seconds. Create it after the window, whose driver loads the library, and dispose it before.</summary>
    public ShaderCompilerPages()
    {
        if (OperatingSystem.IsLinux() && FindCode() is { Length: > 0 } code) timer = new(_ => Release(code), null, MillisecondsBetweenReleases, MillisecondsBetweenReleases);
    }

    /// <summary>Waits for a release in progress: the addresses may belong to something else when the driver is unloaded.</summary>
    public void Dispose()
    {
        lock (gate) isDisposed = true;
        timer?.Dispose();
    }

    /// <summary>Reads the address ranges of the library's code from lines such as "7f00-7fff r-xp 0000 08:01 42 /usr/lib/libLLVM-15.so.1".</summary>
    private static (nint Start, nint Length)[] FindCode()
    {
        try
        {
            return
            [
                .. from line in File.ReadLines("/proc/self/maps")
                   where line.Contains("/libLLVM", StringComparison.Ordinal) && line.Contains(" r-xp ", StringComparison.Ordinal)
                   let range = Array.ConvertAll(line.Split(' ')[0].Split('-'), static end => nint.Parse(end, NumberStyles.HexNumber, CultureInfo.InvariantCulture))
                   select (range[0], range[1] - range[0]),
            ];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return []; }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);

    private void Release((nint Start, nint Length)[] code)
    {
        lock (gate)
        {
            if (isDisposed) return;
            foreach (var (start, length) in code) _ = Advise(start, length, DontNeed);
        }
    }
}
