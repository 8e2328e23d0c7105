using Farshot.Game.Config.Remote;

namespace Farshot.Game.App.Levels;

/// <summary>Served settings of the sky's rotation.</summary>
public sealed record SkyRotationRemoteConfig : BaseRemoteConfig
{
    /// <summary>In degrees a second.</summary>
    public float Speed { get; init; } = 0.4f;
}
