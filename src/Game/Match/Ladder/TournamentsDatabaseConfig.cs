using Farshot.Game.Config.Remote;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Match.Ladder;

/// <summary>Served JSON with changes to the arenas, for <see cref="TournamentsDatabase"/>.</summary>
public sealed record TournamentsDatabaseConfig : BaseRemoteConfig
{
    /// <summary>The list: as JSON, or as a text that contains it.</summary>
    public JToken? JsonText { get; init; }
}
