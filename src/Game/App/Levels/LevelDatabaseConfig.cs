using Farshot.Game.Config.Remote;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.App.Levels;

/// <summary>Served list of levels for <see cref="LevelDatabase.ApplyDataFromJson"/>.</summary>
public sealed record LevelDatabaseConfig : BaseRemoteConfig
{
    /// <summary>The list: as JSON, or as a text that contains it.</summary>
    public JToken? JsonText { get; init; }
}
