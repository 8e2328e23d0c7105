namespace Farshot.Engine.Assets;

/// <summary>Finds the folder "assets": beside the program, or in a parent folder when it is run from the repository.</summary>
public static class AssetFolder
{
    private static readonly Lazy<string> Found = new(Find);

    public static string PathOf(string file) => Path.Combine(Found.Value, file);

    /// <summary>Looks for the fonts as well: on Windows and macOS a folder "Assets" with source code has the same name.</summary>
    private static string Find()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Path.Combine(folder, "assets") is var assets && Directory.Exists(Path.Combine(assets, "fonts"))) return assets;
        throw new DirectoryNotFoundException($"There is no folder \"assets\" beside {AppContext.BaseDirectory} or above it.");
    }
}
