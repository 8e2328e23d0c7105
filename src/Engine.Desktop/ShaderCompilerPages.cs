using System.Globalization;
using System.Runtime.InteropServices;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Unmaps the code of LLVM, with which OpenGL drivers on Linux compile shaders, while no shaders are built: 50 MB of resident memory with
/// software rendering. The system keeps the pages in its file cache. They are mapped again at once before a program is linked, as
/// page faults would take ten times as long.
/// </summary>
internal static partial class ShaderCompilerPages
{
    private const int DontNeed = 4, PopulateRead = 22; // MADV_DONTNEED, which loses nothing of read-only pages, and MADV_POPULATE_READ
    private const int MillisecondsBetweenReleases = 4_000;
    private const int BlockSize = 64 * 1024; // as much as the system maps around a page fault
    private const int EntrySize = 8; // bytes for each page in the system's page map

    private static readonly Lock Gate = new();
    private static Timer? timer; // releases on another thread, as it would hold up a frame
    private static nint start;
    private static bool[] blocks = []; // of the code: whether compiling has needed them
    private static bool isCold; // after the first release: the library's start needs twice as many pages as compiling
    private static volatile bool isReleased;
    private static volatile bool isInUse; // since the last tick of the timer

    /// <summary>Begins to unmap the pages every few seconds. Call it after the window is opened: its driver loads the library.</summary>
    public static void BeginReleasing()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            if (FindCode() is not [var (first, end), ..]) return;
            (start, blocks, isCold, isReleased) = (first, new bool[(end - first) / BlockSize], false, false);
            _ = ReadPageMap();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return; } // in a container that hides these files
        timer = new(static _ => Release(), null, MillisecondsBetweenReleases, MillisecondsBetweenReleases);
    }

    /// <summary>Call it before the window is closed: the addresses may belong to something else when the driver is unloaded.</summary>
    public static void StopReleasing()
    {
        lock (Gate)
        {
            timer?.Dispose();
            timer = null;
        }
    }

    /// <summary>Maps the pages again, before a program is linked. Takes some milliseconds after a release.</summary>
    public static void Restore()
    {
        isInUse = true;
        if (!isReleased || !Gate.TryEnter()) return; // waiting for a release in progress would take longer than page faults
        try
        {
            isReleased = false;
            for (var i = 0; i < blocks.Length; i++)
            {
                var first = i;
                while (i < blocks.Length && blocks[i]) i++;
                if (i > first) _ = Advise(start + first * BlockSize, (i - first) * BlockSize, PopulateRead); // unknown to old systems, which rely on page faults
            }
        }
        finally { Gate.Exit(); }
    }

    private static void Release()
    {
        lock (Gate)
        {
            var wasInUse = isInUse;
            isInUse = false;
            if (wasInUse || timer is null) return;
            if (isCold) NoteUsedBlocks();
            isCold = isReleased = true;
            _ = Advise(start, blocks.Length * BlockSize, DontNeed);
        }
    }

    private static void NoteUsedBlocks()
    {
        var entries = ReadPageMap();
        for (var i = EntrySize - 1; i < entries.Length; i += EntrySize)
            if ((entries[i] & 0x80) != 0) blocks[(long)i * blocks.Length / entries.Length] = true; // the highest bit of a present page is set
    }

    private static byte[] ReadPageMap()
    {
        var entries = new byte[blocks.Length * (BlockSize / Environment.SystemPageSize) * EntrySize];
        using var map = File.OpenHandle("/proc/self/pagemap");
        RandomAccess.Read(map, entries, start / Environment.SystemPageSize * EntrySize);
        return entries;
    }

    /// <summary>Reads the address ranges of the library's code from lines such as "7f00-7fff r-xp 0000 08:01 42 /usr/lib/libLLVM-15.so.1".</summary>
    private static (nint Start, nint End)[] FindCode() =>
    [
        .. from line in File.ReadLines("/proc/self/maps")
           where line.Contains("/libLLVM", StringComparison.Ordinal) && line.Contains(" r-xp ", StringComparison.Ordinal)
           let range = Array.ConvertAll(line.Split(' ')[0].Split('-'), static end => nint.Parse(end, NumberStyles.HexNumber, CultureInfo.InvariantCulture))
           select (range[0], range[1]),
    ];

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
