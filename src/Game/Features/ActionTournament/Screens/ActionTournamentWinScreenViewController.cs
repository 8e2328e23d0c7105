using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Controller of the screen with the points of a won match. They are already added; a rewarded video doubles them.</summary>
public sealed class ActionTournamentWinScreenViewController(
    ActionTournamentViewControllerDependencies dependencies, ActionTournamentRewardsGiver rewards, IAdvertisementsManager advertisements)
    : ActionTournamentViewControllerBase<TournamentPointsView>(dependencies)
{
    private const double SecondsAfterDoubling = 0.5;

    private int points;

    public override ActionTournamentViewType ViewType => ActionTournamentViewType.MatchReward;
    public override UILayer UILayer => UILayer.FrontPopup;

    /// <summary>Completes when the player has closed the screen.</summary>
    public Task ShowPoints(int points)
    {
        this.points = points;
        return ShowView();
    }

    protected override Task ConfigureView(TournamentPointsView view)
    {
        view.ClaimButton.OnPointerClick += Close;
        view.DoubleButton.OnPointerClick += () => Double(view).Forget();
        advertisements.HandleRvSourceShown(Constants.AdPlacements.DoubleOf(Constants.Currencies.ActionTournamentPointsId));
        return Task.CompletedTask;
    }

    protected override void OnViewShown(TournamentPointsView view) => view.Show(points);

    private async Task Double(TournamentPointsView view)
    {
        view.HideButtons();
        try
        {
            if (!await advertisements.ShowRewarded(Constants.AdPlacements.DoubleOf(Constants.Currencies.ActionTournamentPointsId))) return;
            rewards.DoubleScoreReward(points);
            await view.Double(points).Completion(view.WhileAlive);
            await Wait.Seconds(SecondsAfterDoubling, Clock.Unscaled, view.WhileAlive);
        }
        finally { Close(); }
    }
}
