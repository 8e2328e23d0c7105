namespace Farshot.Game.Menu.Portraits;

/// <summary>Finds the player's pictures in the system's pictures folder.</summary>
public sealed class OwnPictures
{
    private static readonly string[] Kinds = [".png", ".jpg", ".jpeg", ".webp"];

    public string Folder { get; init; } = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify);

    /// <summary>The newest first. Reads the disk: do not call it on the game's thread.</summary>
    public IReadOnlyList<string> Find()
    {
        if (!Directory.Exists(Folder)) return [];
        EnumerationOptions search = new() { RecurseSubdirectories = true, MaxRecursionDepth = 2, IgnoreInaccessible = true };
        return
        [
            .. new DirectoryInfo(Folder).EnumerateFiles("*", search)
                .Where(static file => Kinds.Contains(file.Extension.ToLowerInvariant()))
                .OrderByDescending(static file => file.LastWriteTimeUtc).Select(static file => file.FullName),
        ];
    }
}
