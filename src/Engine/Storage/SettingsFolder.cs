namespace Farshot.Engine.Storage;

/// <summary>Where the settings lie that are served to this player: a folder of the assets, or another one for trying things out.</summary>
public sealed record SettingsFolder(string Path);
