using Farshot.Game.Config.Remote;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Served list of opponents for <see cref="EnemyDatabase"/>.</summary>
public sealed record EnemyDatabaseConfig : BaseRemoteConfig
{
    /// <summary>The list: as JSON, or as a text that contains it.</summary>
    public JToken? JsonText { get; init; }
}
