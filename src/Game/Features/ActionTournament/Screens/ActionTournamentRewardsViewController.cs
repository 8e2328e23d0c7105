/*
 * Fills the result screen from the unclaimed rewards and the final position, and starts its
 * animation once the view is shown. The claim button only closes the screen.
 */
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items.Views;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Controller of the result screen with the final place and its rewards. The caller grants them.</summary>
public sealed class ActionTournamentRewardsViewController(
    ActionTournamentViewControllerDependencies dependencies,
    ActionTournamentScoringModel scoring,
    ActionTournamentRewardsModel rewards,
    ItemCardDataProvider items,
    ItemsCombatHelper equipment)
    : ActionTournamentViewControllerBase<ActionTournamentRewardsView>(dependencies)
{
    public override ActionTournamentViewType ViewType => ActionTournamentViewType.EventReward;
    public override UILayer UILayer => UILayer.MiddlePopup;

    protected override async Task ConfigureView(ActionTournamentRewardsView view)
    {
        view.ClaimButton.OnPointerClick += Close;
        // The query is lazy: WhenAll starts the lookups and returns the results in the order of
        // the rewards.
        var won = rewards.GetUnclaimedEventRewards().Select(reward => items.GetReward(new(reward.ItemId, reward.FixedAmount)));
        view.Show(scoring.PlayerPosition, await Task.WhenAll(won));
        // Must follow Show, which decides between the cheering pose with the weapon and the raised
        // hand without it.
        await view.ShowFighter(equipment.GetPlayerBattleItems(EquipmentSlotType.Axe));
    }

    protected override void OnViewShown(ActionTournamentRewardsView view) => view.Celebrate();
}
