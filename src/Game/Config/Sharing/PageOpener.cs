namespace Farshot.Game.Config.Sharing;

/// <summary>Shows a page of the net in the system's browser.</summary>
public sealed record PageOpener(Action<Uri> Open);
