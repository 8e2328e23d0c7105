using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Notifications;

public sealed class LocalNotificationRemoteConfig : BaseRemoteConfig
{
    public LocalNotificationRemoteConfig() => IsEnabled = true;

    /// <summary>Other words for the same notifications, whose keys begin with "Notification1", "Notification2" …; the usual ones where there are
    /// none.</summary>
    public int ConfigIndex { get; set; }
}
