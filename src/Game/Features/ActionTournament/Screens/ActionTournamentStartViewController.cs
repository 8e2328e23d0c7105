/*
 * Fills the invitation page: the base class provides feats and figure, and this class adds the bar
 * with the first threshold reward. The lobby is hidden while the page covers it and shown again
 * before closing.
 */
using Farshot.Engine;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Controller of the invitation to a tournament.</summary>
public sealed class ActionTournamentStartViewController(
    ActionTournamentViewControllerDependencies dependencies,
    ActionTournamentScoringModel scoring,
    ActionFeatsHolder feats,
    ActionTournamentStoreModel store,
    ActionTournamentRewardsModel rewards,
    ItemCardDataProvider items)
    : ActionTournamentFeatsViewController(dependencies, scoring, feats, store)
{
    public override ActionTournamentViewType ViewType => ActionTournamentViewType.StartEvent;
    public override UILayer UILayer => UILayer.MiddlePopup;

    protected override async Task ConfigureView(ActionTournamentStartView view)
    {
        await base.ConfigureView(view);
        // Starting only closes the page; nothing is begun here.
        view.StartButton.OnPointerClick += Close;
        var thresholds = rewards.CurrentRewardsConfig.TournamentThresholdRewards;
        // A tournament without threshold rewards has no bar. The return below is needed too, since
        // thresholds[0] would throw on an empty list.
        view.Thresholds.Object.Active = thresholds.Count > 0;
        if (thresholds.Count == 0) return;
        var first = thresholds[0];
        var reward = await items.GetReward(new(first.Reward.ItemId, first.Reward.FixedAmount));
        view.Thresholds.SetReward(reward.Picture, $"{reward.Amount:N0}");
        // The bar stands at 0 points but gets all the thresholds, although only the first reward
        // is pictured.
        view.Thresholds.Show(0, [.. thresholds.Select(static threshold => threshold.Threshold)]);
    }

    protected override void OnViewShown(ActionTournamentStartView view) => HideCoveredLobby(view).Forget();
    /// <summary>
    /// Undoes what HideCoveredLobby did when the page was shown.
    /// </summary>
    protected override void BeforeClose() => SetLobbyVisible(true);
}
