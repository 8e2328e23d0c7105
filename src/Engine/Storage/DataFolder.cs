namespace Farshot.Engine.Storage;

/// <summary>The user's data folder: saves, preferences, the log.</summary>
public sealed class DataFolder(string path)
{
    public string Path { get; } = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(path));

    /// <summary>The per-user data folder that the operating system assigns to a program.</summary>
    public static DataFolder OfUser(string program) =>
        new(System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            program));

    /// <summary>The path of a file in this folder. Throws for a name that leads out of it.</summary>
    public string PathOf(string name)
    {
        var full = System.IO.Path.GetFullPath(name, Path);
        var start = System.IO.Path.EndsInDirectorySeparator(Path) ? Path : Path + System.IO.Path.DirectorySeparatorChar; // a disk's root ends in one
        if (full.Length == start.Length || !full.StartsWith(start, StringComparison.Ordinal))
            throw new ArgumentException($"'{name}' is no name for a file of the game.");
        return full;
    }

    /// <summary>
    /// Locks the folder until the result is disposed or the process ends, since two running games would overwrite each other's
    /// saves. Null when another process holds the lock.
    /// </summary>
    public IDisposable? TryClaim()
    {
        try
        {
            Directory.CreateDirectory(Path);
            return new FileStream(PathOf("in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return TryClaimReadOnly(); }
    }

    /// <summary>The file cannot be written, but a running game still holds it.</summary>
    private IDisposable? TryClaimReadOnly()
    {
        try { return new FileStream(PathOf("in-use"), FileMode.Open, FileAccess.Read, FileShare.None); }
        catch (Exception error) when (error is UnauthorizedAccessException or FileNotFoundException or DirectoryNotFoundException)
        {
            return new Release(static () => { });
        }
        catch (IOException) { return null; }
    }

    /// <summary>Tests whether the folder is writable. Returns a sentence for the player if it is not, otherwise null.</summary>
    public string? FindProblem()
    {
        try
        {
            var probe = PathOf("can-write");
            AtomicFile.Write(probe, "yes"u8);
            File.Delete(probe);
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return $"Nothing can be saved in {Path}: {error.Message}";
        }
    }
}
