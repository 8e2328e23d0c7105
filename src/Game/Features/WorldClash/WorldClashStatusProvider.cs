using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Provides the player's present status in the event.</summary>
public sealed class WorldClashStatusProvider(WorldClashDataModel model, WorldClashTimeModel time, WorldClashAutoUpdater updater)
{
    /// <summary>Whether the player's points count for a team now.</summary>
    public bool IsCompetingWithTeam => model.Player is not null && time.IsCompeting;

    /// <summary>Whether the player's team has the boost.</summary>
    public bool IsOnBoostTeam => IsCompetingWithTeam && updater.LastTeamsScores?[model.Player!.OnFirstTeam].IsBoostActive is true;

    public WorldClashTeam PlayerTeam => model.Player is { } player ? model.Teams[player.OnFirstTeam].TeamName : WorldClashTeam.None;
}
