namespace Farshot.Game.Config.Remote;

/// <summary>The folders with served settings, one file for each item; a later folder overrides the earlier ones.</summary>
public sealed record SettingsFolders(params IReadOnlyList<string> Paths);
