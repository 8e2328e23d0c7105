namespace Farshot.Game.Menu.Settings;

/// <summary>Served settings of the settings screen.</summary>
public sealed record SettingsScreenRemoteConfig
{
    /// <summary>Address of the players' community. The settings have no button for it when this is empty.</summary>
    public string CommunityUrl { get; init; } = "";
}
