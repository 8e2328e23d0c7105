namespace Farshot.Game.Menu;

/// <summary>Logged when a page could not be shown. It is never thrown: the player is sent to another page instead.</summary>
public sealed class TabPresentationException(string message) : Exception(message);
