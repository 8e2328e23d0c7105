using Farshot.Game.Match.Feats;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Controller of the help page for participants.</summary>
public sealed class ActionTournamentTutorialViewController(
    ActionTournamentViewControllerDependencies dependencies, ActionTournamentScoringModel scoring, ActionFeatsHolder feats, ActionTournamentStoreModel store)
    : ActionTournamentFeatsViewController(dependencies, scoring, feats, store)
{
    public override ActionTournamentViewType ViewType => ActionTournamentViewType.Tutorial;
    public override UILayer UILayer => UILayer.FrontPopup;

    protected override Task ConfigureView(ActionTournamentStartView view)
    {
        view.ShowAsHelp();
        view.StartButton.OnPointerClick += Close;
        return base.ConfigureView(view);
    }
}
