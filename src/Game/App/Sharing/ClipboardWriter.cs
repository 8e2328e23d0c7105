namespace Farshot.Game.App.Sharing;

/// <summary>Writes a text to the system's clipboard.</summary>
public sealed record ClipboardWriter(Action<string> Write);
