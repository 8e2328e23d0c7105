using Farshot.Engine;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Features.WorldClash.Teams;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Lobby tile of the event.</summary>
public sealed class WorldClashWidget : EventWidget
{
    [Inject] private readonly WorldClashLifecycleController controller = null!;
    [Inject] private readonly WorldClashTimeModel time = null!;
    [Inject] private readonly WorldClashDataModel model = null!;
    [Inject] private readonly WorldClashAutoUpdater updater = null!;
    [Inject] private readonly WorldClashStatusProvider status = null!;
    [Inject] private readonly WorldClashFlow flow = null!;
    [Inject] private readonly WorldClashRewardGiver rewards = null!;
    [Inject] private readonly ProgressiveEvents announced = null!;
    [Inject] private readonly Localization texts = null!;

    public static SceneObject Build()
    {
        var tile = WorldClashTile.Build();
        tile.Add(new WorldClashWidget());
        return tile;
    }

    protected override string ScheduleId => "WorldClashLeaderboard";

    /// <summary>Updates the tile. The player's own team is on the left.</summary>
    protected override bool Show()
    {
        var isFirst = model.Player?.OnFirstTeam ?? true;
        var looks = WorldClashTeamLook.Of(model.Teams);
        var (tile, left, right) = (Object.Require<WorldClashTile>(), looks[isFirst], looks[!isFirst]);
        switch (controller.State)
        {
            case EventState.PromoReached when !announced.ShouldHideLocked(controller.UnlockWins):
                tile.ShowLocked(left, right, texts.Format("WC.UnlockIn", controller.UnlockWins));
                return true;
            case EventState.Inactive:
                tile.Show(left, right, texts.Format("WC.UnlockIn_time", Until(time.EventStartTime)), texts.GetTranslation("Events.StartsInNonFormat"));
                return true;
            case EventState.StartRequired:
            case EventState.Active when model.Player is null:
                tile.Show(left, right, texts.GetTranslation("WC.Choose"), isCalling: true);
                return true;
            case EventState.Active when !status.IsCompetingWithTeam:
                tile.Show(left, right, Until(time.EventCompetingPhaseStart), texts.GetTranslation("Events.StartsInNonFormat"),
                    team: texts.Format("WC.CompetitionWaitWidget", texts.GetTranslation(left.NameKey)));
                return true;
            case EventState.Active when updater.LastTeamsScores is { } teams:
                var (own, other) = (teams[isFirst], teams[!isFirst]);
                bool? isLeftBoosted = own.IsBoostActive || other.IsBoostActive ? own.IsBoostActive : null;
                tile.Show(left, right, Until(time.EventEndTime), texts.GetTranslation("Events.EndsInNonFormat"), ShareOf(own, other), isLeftBoosted);
                return true;
            case EventState.FinishRequired:
                var hasWon = rewards.HasUnfinishedRewards;
                tile.Show(left, right, texts.GetTranslation(hasWon ? "Rewards.Claim" : "Rewards.Title"), isCalling: true, hasReward: hasWon);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Does nothing between two weeks.</summary>
    protected override Task Open() => controller.State switch
    {
        EventState.PromoReached when time.IsActiveByTime => flow.ShowHelp(),
        EventState.StartRequired => flow.Start(),
        EventState.Active => flow.Enter(),
        EventState.FinishRequired => flow.ShowRewards(),
        _ => Task.CompletedTask,
    };

    /// <summary>A team's share of all points, from 0 to 1.</summary>
    private static float ShareOf(TeamScoreState team, TeamScoreState other)
    {
        var all = team.TeamPoints + other.TeamPoints;
        return all == 0 ? 0.5f : (float)team.TeamPoints / all;
    }

    private string Until(long moment) => texts.FormatTimespanDHM(time.GetTimeUntil(moment));
}
