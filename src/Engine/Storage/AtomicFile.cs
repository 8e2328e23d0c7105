namespace Farshot.Engine.Storage;

/// <summary>Atomic file replacement: a reader finds the old content or the new one, never half of it.</summary>
public static class AtomicFile
{
    private const long MostBytes = 100_000_000; // the game never writes as much; reading it could take all memory

    /// <summary>Writes beside the file, then puts the new one in its place. When that fails, the old one is untouched.</summary>
    /// <param name="aside">Where the content is written first; in the same folder.</param>
    /// <param name="before">Where the old file is kept; it goes when null.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, string? aside = null, string? before = null)
    {
        aside ??= path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        foreach (var place in new[] { aside, path, before }) MoveFolderAway(place);
        try
        {
            using (FileStream file = new(aside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(content);
                file.Flush(flushToDisk: true); // or a power cut leaves an empty file under the right name
            }
            if (before is null || !TryReplace(aside, path, before)) File.Move(aside, path, overwrite: true);
        }
        catch
        {
            File.Delete(aside);
            throw;
        }
    }

    /// <summary>The content of a file, or null when there is none.</summary>
    public static byte[]? Read(string path)
    {
        if (new FileInfo(path) is not { Exists: true } file) return null;
        return file.Length <= MostBytes ? File.ReadAllBytes(path) : throw new IOException($"{path} is far too large.");
    }

    /// <summary>Renames a file that makes no sense, so that it can still be looked at, and returns its new name.</summary>
    public static string SetAside(string path)
    {
        var aside = path + ".broken";
        File.Move(path, aside, overwrite: true);
        return aside;
    }

    /// <summary>Renames a folder that has the name of a file: it would stop the file from being written for ever.</summary>
    private static void MoveFolderAway(string? path)
    {
        if (!Directory.Exists(path)) return;
        var free = path + ".folder";
        for (var number = 2; Directory.Exists(free); number++) free = $"{path}.folder{number}";
        Directory.Move(path, free);
    }

    private static bool TryReplace(string aside, string path, string before)
    {
        if (!File.Exists(path)) return false;
        try
        {
            File.Replace(aside, path, before, ignoreMetadataErrors: true);
            return true;
        }
        catch (IOException) { return false; } // not every disk can keep both
    }
}
