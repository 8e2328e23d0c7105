namespace Farshot.Engine.Storage;

/// <summary>The one folder in which the game keeps what must outlive it: saves, preferences, the log.</summary>
public sealed class DataFolder(string path)
{
    public string Path { get; } = System.IO.Path.GetFullPath(path);

    /// <summary>The folder that the system gives a program for one user's data.</summary>
    public static DataFolder OfUser(string program) =>
        new(System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            program));

    /// <summary>The path of a file in this folder; a name that leads out of it is refused.</summary>
    public string PathOf(string name)
    {
        var full = System.IO.Path.GetFullPath(name, Path);
        if (!full.StartsWith(Path + System.IO.Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"'{name}' is no name for a file of the game.");
        return full;
    }

    /// <summary>
    /// Claims the folder until the result is disposed, or the program ends in whatever way: two games would save over each
    /// other. Null when another one has it.
    /// </summary>
    public IDisposable? TryClaim()
    {
        try
        {
            Directory.CreateDirectory(Path);
            return new FileStream(PathOf("in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return FindProblem() is null ? null : new Release(static () => { }); // nothing can be saved here, by nobody
        }
    }

    /// <summary>Tries whether the game can keep anything here; the answer is a sentence for the player, or null when it can.</summary>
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
