using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Remote;

/// <summary>Opponents as strong as the player's progress asks for. Switched on, all equipment counts with its stars.</summary>
public sealed class LevelProgressionPowerConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.56.0.0";
}
