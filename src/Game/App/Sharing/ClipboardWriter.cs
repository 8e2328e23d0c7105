namespace Farshot.Game.App.Sharing;

/// <summary>Puts a text on the system's clipboard.</summary>
public sealed record ClipboardWriter(Action<string> Write);
