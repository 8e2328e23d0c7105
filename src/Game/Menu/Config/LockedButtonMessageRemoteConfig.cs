using Farshot.Game.Config.Remote;

namespace Farshot.Game.Menu.Config;

/// <summary>Settings of the message that a locked button shows.</summary>
[PartOf("FtueLobbyRemoteConfig", "Locked")]
public sealed record LockedButtonMessageRemoteConfig : BaseRemoteConfig
{
    /// <summary>In seconds.</summary>
    public float MessageDuration { get; init; } = 1.5f;
}
