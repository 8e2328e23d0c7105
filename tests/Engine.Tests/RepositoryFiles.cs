namespace Farshot.Engine.Tests;

/// <summary>Finds files of the repository from the tests' working directory.</summary>
public static class RepositoryFiles
{
    public static string Path(string relative)
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(System.IO.Path.Combine(folder, "Farshot.slnx")))
            folder = System.IO.Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside the repository.");
        return System.IO.Path.Combine(folder, relative);
    }
}
