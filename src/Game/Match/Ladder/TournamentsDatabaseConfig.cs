using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Ladder;

/// <summary>A served text that retunes arenas, for <see cref="TournamentsDatabase"/>.</summary>
public sealed class TournamentsDatabaseConfig : BaseRemoteConfig
{
    public string JsonText { get; set; } = "";
}
