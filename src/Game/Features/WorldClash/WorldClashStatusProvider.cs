using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Tells in a word how things stand for the player.</summary>
public sealed class WorldClashStatusProvider(WorldClashDataModel model, WorldClashTimeModel time, WorldClashAutoUpdater updater)
{
    /// <summary>What he wins now counts for his team.</summary>
    public bool IsCompetingWithTeam => model.Player is not null && time.IsCompeting;

    /// <summary>And it counts more than usual.</summary>
    public bool IsOnBoostTeam => IsCompetingWithTeam && updater.LastTeamsScores?[model.Player!.OnFirstTeam].IsBoostActive is true;

    public WorldClashTeam PlayerTeam => model.Player is { } player ? model.Teams[player.OnFirstTeam].TeamName : WorldClashTeam.None;
}
