using Farshot.Game.Config.Remote;

namespace Farshot.Game.Config.Notifications;

public sealed class LocalNotificationRemoteConfig : BaseRemoteConfig
{
    public LocalNotificationRemoteConfig() => IsEnabled = true;
}
