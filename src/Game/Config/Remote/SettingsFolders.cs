namespace Farshot.Game.Config.Remote;

/// <summary>The folders with the served settings, a file for each item; a later folder lies over the earlier ones.</summary>
public sealed record SettingsFolders(params IReadOnlyList<string> Paths);
