using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Ladder;

/// <summary>Served JSON with changes to the arenas, for <see cref="TournamentsDatabase"/>.</summary>
public sealed class TournamentsDatabaseConfig : BaseRemoteConfig
{
    public string JsonText { get; set; } = "";
}
