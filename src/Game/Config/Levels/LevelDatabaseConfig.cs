using Farshot.Game.Config.Remote;

namespace Farshot.Game.Config.Levels;

/// <summary>A served list of levels, for <see cref="LevelDatabase.ApplyDataFromJson"/>.</summary>
public sealed class LevelDatabaseConfig : BaseRemoteConfig
{
    public string JsonText { get; set; } = "";
}
