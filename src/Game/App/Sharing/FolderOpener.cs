namespace Farshot.Game.App.Sharing;

/// <summary>Opens a folder in the system's file manager, or a page in its browser.</summary>
public sealed record FolderOpener(Action<string> Open);
