namespace Farshot.Game.App.Sharing;

/// <summary>Opens a folder in the system's file manager.</summary>
public sealed class FolderOpener(Action<string> open)
{
    /// <summary>Adds a separator to the path: without it, Windows starts a program of the same name that lies beside the folder.</summary>
    public void Open(string folder) => open(folder + Path.DirectorySeparatorChar);
}
