namespace Farshot.Engine.Storage;

/// <summary>Atomic file replacement: readers find the complete old or the complete new content.</summary>
public static class AtomicFile
{
    private const long MostBytes = 10_000_000; // far more than the game writes; text takes a hundred times its size in memory while it is read
    private static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(1);

    /// <summary>Whether a write ends when the disk has the content. Otherwise a power cut could leave an empty file under the final name.</summary>
    public static bool WaitsForDisk { get; set; } = true;

    /// <summary>Writes a temporary file and moves it to the path. If that fails, the old file is unchanged.</summary>
    /// <param name="aside">Where the content is written first; in the same folder.</param>
    /// <param name="before">Where the old file is kept; it goes when null.</param>
    /// <param name="longestHold">How long to wait for a program that holds a file; a second when null.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? aside = null, string? before = null, TimeSpan? longestHold = null)
    {
        aside ??= path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        foreach (var place in new[] { aside, path, before }) MoveFolderAway(place);
        if (new FileInfo(aside).LinkTarget is not null) File.Delete(aside); // in a shared save folder it could lead to any file of the player
        try
        {
            using (FileStream file = new(aside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(content);
                file.Flush(flushToDisk: WaitsForDisk);
            }
            WhenFree(() =>
            {
                if (before is null || !TryReplace(aside, path, before)) File.Move(aside, path, overwrite: true);
            }, longestHold ?? LongestHold);
        }
        catch
        {
            File.Delete(aside);
            throw;
        }
    }

    /// <summary>The content of a file; null if there is none.</summary>
    public static byte[]? Read(string path)
    {
        if (new FileInfo(path) is not { Exists: true } file) return null;
        return file.Length <= MostBytes ? File.ReadAllBytes(path) : throw new IOException($"{path} is far too large.");
    }

    /// <summary>The content of a file that another program may hold for a moment.</summary>
    public static byte[]? ReadWhenFree(string path)
    {
        byte[]? content = null;
        WhenFree(() => content = Read(path), LongestHold);
        return content;
    }

    /// <summary>Renames an unreadable file, so that it can still be examined, and returns its new name.</summary>
    public static string SetAside(string path)
    {
        var aside = path + ".broken";
        File.Move(path, aside, overwrite: true);
        return aside;
    }

    /// <summary>Renames a folder with the name of a file, which would prevent the file from being written.</summary>
    private static void MoveFolderAway(string? path)
    {
        if (!Directory.Exists(path)) return;
        var free = path + ".folder";
        for (var number = 2; Directory.Exists(free); number++) free = $"{path}.folder{number}";
        Directory.Move(path, free);
    }

    /// <summary>Repeats what fails while another program holds a file for a moment, as virus scanners do with each file.</summary>
    private static void WhenFree(Action access, TimeSpan longest)
    {
        if (!SpinWait.SpinUntil(TryAccess, longest)) access();

        bool TryAccess()
        {
            try
            {
                access();
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return false; }
        }
    }

    private static bool TryReplace(string aside, string path, string before)
    {
        if (!File.Exists(path)) return false;
        try
        {
            File.Replace(aside, path, before, ignoreMetadataErrors: true);
            return true;
        }
        catch (IOException) { return false; } // not all disks support this
    }
}
