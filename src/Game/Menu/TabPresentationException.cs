namespace Farshot.Game.Menu;

/// <summary>Marks a page that could not be shown in the log. Nobody throws it: the player is led elsewhere instead.</summary>
public sealed class TabPresentationException(string message) : Exception(message);
