using Farshot.Game.Config.Remote;

namespace Farshot.Game.Items.Remote;

/// <summary>Whether items with an alternative row in the table use it.</summary>
public sealed record NewUniformRemoteConfig : BaseRemoteConfig
{
    public NewUniformRemoteConfig() => IsEnabled = true;
}
