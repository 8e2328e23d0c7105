using Farshot.Engine;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Config;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Lobby tile of the tournament.</summary>
public sealed class ActionTournamentWidget : EventWidget
{
    [Inject] private readonly ActionTournamentLifecycleController controller = null!;
    [Inject] private readonly ActionTournamentConfigsProvider configs = null!;
    [Inject] private readonly ActionTournamentTimeModel time = null!;
    [Inject] private readonly ActionTournamentScoringModel scoring = null!;
    [Inject] private readonly ActionTournamentRewardsModel rewards = null!;
    [Inject] private readonly ActionTournamentAnalyticsService analytics = null!;
    [Inject] private readonly ActionTournamentLeaderboardViewController table = null!;
    [Inject] private readonly ActionTournamentPromoViewController promo = null!;
    [Inject] private readonly ProgressiveEvents announced = null!;
    [Inject] private readonly ActionTournamentFlow flow = null!;
    [Inject] private readonly Localization texts = null!;

    protected override string ScheduleId => "ActionsTournamentWidget";

    private int UnlockWins => configs.MainConfigRemote.UnlockWinsCount;
    private TournamentTile View => Object.Require<TournamentTile>();

    public static SceneObject Build()
    {
        var tile = TournamentTile.Build();
        tile.Add(new ActionTournamentWidget());
        return tile;
    }

    protected override bool Show()
    {
        var look = TournamentLook.Of(scoring.CurrentTournamentType);
        switch (controller.State)
        {
            case EventState.PromoReached when !announced.ShouldHideLocked(UnlockWins):
                View.ShowLocked(look, texts.Format("AT.WidgetWins", UnlockWins));
                return true;
            case EventState.Active:
                View.Show(look, texts.FormatTimespanDHM(time.TimeUntilEventEnd), Math.Max(rewards.LastShownScore, rewards.ScoreInLobby),
                    scoring.CurrentPlayerScore, rewards.UnclaimedThresholdRewardsCount);
                rewards.ScoreInLobby = scoring.CurrentPlayerScore;
                return true;
            case EventState.StartRequired:
                View.ShowCall(look, texts.GetTranslation("Events.New"), hasReward: false);
                return true;
            case EventState.FinishRequired:
                View.ShowCall(look, texts.GetTranslation("Rewards.Claim"), hasReward: true);
                return true;
            default:
                return false;
        }
    }

    protected override Task Open() => controller.State switch
    {
        EventState.PromoReached => promo.ShowView(),
        EventState.StartRequired => flow.Start(),
        EventState.Active => ShowTable(),
        EventState.FinishRequired => flow.End(),
        _ => Task.CompletedTask,
    };

    private Task ShowTable()
    {
        analytics.SendLeaderboardOpened(isAuto: false);
        return table.ShowView();
    }
}
