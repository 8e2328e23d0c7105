/*
 * Shows the start page as an announcement. ConfigureView takes the required number of wins from
 * the remote main config, switches the page and leaves the rest to the base class.
 */
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Controller of the announcement for players with too few wins to take part.</summary>
public sealed class ActionTournamentPromoViewController(
    ActionTournamentViewControllerDependencies dependencies,
    ActionTournamentScoringModel scoring,
    ActionFeatsHolder feats,
    ActionTournamentStoreModel store,
    ActionTournamentConfigsProvider configs)
    : ActionTournamentFeatsViewController(dependencies, scoring, feats, store)
{
    public override ActionTournamentViewType ViewType => ActionTournamentViewType.Promo;
    public override UILayer UILayer => UILayer.MiddlePopup;

    protected override Task ConfigureView(ActionTournamentStartView view)
    {
        // The switch hides the start button and the threshold bar, so this controller sets up
        // neither.
        view.ShowAsAnnouncement(configs.MainConfigRemote.UnlockWinsCount);
        return base.ConfigureView(view);
    }
}
