using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Notifications;

/// <summary>Served settings of the desktop notifications.</summary>
public sealed record LocalNotificationRemoteConfig : BaseRemoteConfig
{
    public LocalNotificationRemoteConfig() => IsEnabled = true;

    /// <summary>Selects alternative texts, whose keys begin with "Notification1", "Notification2" …; missing ones are replaced by the default texts.</summary>
    public int ConfigIndex { get; init; }
}
