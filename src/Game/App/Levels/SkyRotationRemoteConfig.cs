using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Levels;

public sealed class SkyRotationRemoteConfig : BaseRemoteConfig
{
    /// <summary>In degrees a second.</summary>
    public float Speed { get; set; } = 0.4f;
}
