using Farshot.Game.Core;
using Farshot.Game.Match.Feats;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Base of the controllers for pages that list the tournament's scoring feats, with a fighter in its costume.</summary>
public abstract class ActionTournamentFeatsViewController(
    ActionTournamentViewControllerDependencies dependencies, ActionTournamentScoringModel scoring, ActionFeatsHolder feats, ActionTournamentStoreModel store)
    : ActionTournamentViewControllerBase<TournamentStartView>(dependencies)
{
    protected override Task ConfigureView(TournamentStartView view)
    {
        view.SetFeats([.. from feat in scoring.ComboFeatRewards let data = feats.Find(feat.Key) where data is not null select (data, feat.Value)]);
        var weapon = Look.IsHot ? EquipmentSlotType.Axe : EquipmentSlotType.Bow;
        return view.Figure.Show("robin", Look.IsHot ? "axe_hold" : "bow_hold", store.Dress(weapon));
    }
}
