namespace Farshot.Game.App.Sharing;

/// <summary>Shows a folder in the system's own window, or a page in its browser.</summary>
public sealed record FolderOpener(Action<string> Open);
