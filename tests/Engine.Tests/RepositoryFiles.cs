namespace Farshot.Engine.Tests;

/// <summary>Finds the files of the repository from where the tests run.</summary>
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
