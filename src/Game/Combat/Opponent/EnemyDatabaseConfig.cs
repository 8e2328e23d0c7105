using Farshot.Game.Config.Remote;

namespace Farshot.Game.Combat.Opponent;

/// <summary>Served list of opponents for <see cref="EnemyDatabase"/>.</summary>
public sealed class EnemyDatabaseConfig : BaseRemoteConfig
{
    public string JsonText { get; set; } = "";
}
