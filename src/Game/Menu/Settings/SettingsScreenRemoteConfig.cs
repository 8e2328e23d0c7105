namespace Farshot.Game.Menu.Settings;

public sealed class SettingsScreenRemoteConfig
{
    /// <summary>Where players meet. Without an address the settings have no button for it.</summary>
    public string CommunityUrl { get; set; } = "";
}
