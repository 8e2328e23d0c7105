using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Time;
using Farshot.Game.Events;
using Farshot.Game.Menu.Config;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>The tournament's tile in the lobby.</summary>
public sealed class ActionTournamentWidget : EventWidget
{
    private const string Id = "ActionTournament";

    [Inject] private readonly ActionTournamentLifecycleController controller = null!;
    [Inject] private readonly ActionTournamentConfigsProvider configs = null!;
    [Inject] private readonly ActionTournamentTimeModel time = null!;
    [Inject] private readonly ActionTournamentScoringModel scoring = null!;
    [Inject] private readonly ActionTournamentRewardsModel rewards = null!;
    [Inject] private readonly ActionTournamentScoreSaveManager save = null!;
    [Inject] private readonly ActionTournamentAnalyticsService analytics = null!;
    [Inject] private readonly ActionTournamentLeaderboardViewController table = null!;
    [Inject] private readonly ActionTournamentPromoViewController promo = null!;
    [Inject] private readonly ProgressiveEvents announced = null!;
    [Inject] private readonly RemoteConfigsManager served = null!;
    [Inject] private readonly IGameplayManager games = null!;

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
        if (controller.State is not EventState.PromoReached) announced.Unregister(Id);
        var look = TournamentLook.Of(scoring.CurrentTournamentType);
        switch (controller.State)
        {
            case EventState.PromoReached when !served.Get<MainScreenCleanupRemoteConfig>().ShouldHideLockedFeature(games.GlobalGamesWon, UnlockWins, false)
                && !announced.ShouldHideLocked(Id, UnlockWins):
                View.ShowLocked(look, UnlockWins);
                return true;
            case EventState.Active:
                View.Show(look, TimeUtility.FormatTimespan(time.TimeUntilEventEnd), save.SaveData.LastShownScore, scoring.CurrentPlayerScore,
                    rewards.UnclaimedThresholdRewardsCount);
                return true;
            default:
                return false;
        }
    }

    protected override Task Open()
    {
        if (controller.State is EventState.PromoReached) return promo.ShowView();
        if (controller.State is not EventState.Active) return Task.CompletedTask;
        analytics.SendLeaderboardOpened(isAuto: false);
        return table.ShowView();
    }
}
