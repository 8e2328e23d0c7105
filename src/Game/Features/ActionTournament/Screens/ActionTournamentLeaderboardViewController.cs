/*
 * Connects the standings, the rewards and the player's score to the leaderboard view.
 * ConfigureView first shows the state the player saw last, with the claim buttons hidden;
 * OnViewShown then starts ShowProgress, which climbs to the present score and reveals the buttons.
 * The view's button handlers go through the event bus. Help and store open through ShowAbove,
 * which pauses the figure and restores the page afterwards, while claims run inside HideDuring.
 */
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>
/// Controller of the leaderboard screen. Points earned since it was last shown are animated in the progress bar, and the reached rewards
/// are claimed here, one after the other.
/// </summary>
public sealed class ActionTournamentLeaderboardViewController(
    ActionTournamentViewControllerDependencies dependencies,
    ActionTournamentTutorialViewController tutorial,
    ActionTournamentStoreModel costumes,
    ActionTournamentStoreViewController store,
    ActionTournamentRewardsGiver giver,
    ActionTournamentRewardsModel rewards,
    ActionTournamentScoringModel scoring,
    ActionTournamentAnalyticsService analytics,
    ActionsTournamentEventBus presses,
    TournamentStandings standings,
    IAdvertisementsManager advertisements) : ActionTournamentViewControllerBase<ActionTournamentLeaderboardView>(dependencies)
{
    public override ActionTournamentViewType ViewType => ActionTournamentViewType.Leaderboard;
    public override UILayer UILayer => UILayer.MiddlePopup;

    /// <summary>
    /// Read anew from the current config at each use, in the order in which the config lists the
    /// rewards.
    /// </summary>
    private IReadOnlyList<int> Thresholds => [.. rewards.CurrentRewardsConfig.TournamentThresholdRewards.Select(static reward => reward.Threshold)];

    protected override async Task ConfigureView(ActionTournamentLeaderboardView view)
    {
        var places = await standings.GetPlaces();
        view.SetPlaces(places);
        // The standings must contain the player's own row, because First throws if none is marked
        // as the player's.
        view.SetOwn(places.First(static place => place.IsPlayer));
        // Keeps the claim buttons hidden until ShowProgress has run the climb and sets the real
        // count.
        view.SetUnclaimed(0);
        view.Thresholds.Show(rewards.LastShownScore, Thresholds);
        // No next reward means that nothing is left to claim, and the bar says so.
        if (await standings.GetNextReward() is { } reward) view.Thresholds.SetReward(reward.Icon, reward.Amount);
        else view.Thresholds.SetAllClaimed();
        view.CostumeButton.Object.Active = costumes.Costume is not null;
        // Only the costume is wanted here, so the weapon is removed from the copy. The call is not
        // awaited, so the page does not wait for the figure.
        view.Figure.Show("robin", "hand_raise", costumes.Dress(EquipmentSlotType.Axe) with { Weapon = null }).Forget();
        view.HelpButton.OnPointerClick += () => presses.Press(() => ShowAbove(ShowTutorial).Forget());
        view.CostumeButton.OnPointerClick += () => presses.Press(() => ShowAbove(ShowStore).Forget());
        view.ClaimButton.OnPointerClick += () => presses.Press(() => Claim(doubled: false).Forget());
        view.DoubleButton.OnPointerClick += () => presses.Press(() => Claim(doubled: true).Forget());
    }

    protected override void OnViewShown(ActionTournamentLeaderboardView view)
    {
        HideCoveredLobby(view).Forget();
        ShowProgress(view).Forget();
    }

    protected override void BeforeClose() => SetLobbyVisible(true);

    /// <summary>Animates the new points. Reached rewards can be claimed after the animation.</summary>
    private async Task ShowProgress(ActionTournamentLeaderboardView view)
    {
        // Both scores are taken before MarkShown, so the climb keeps its starting point. With 120
        // seen and 200 now, it runs from 120 to 200; with equal scores it is skipped and the count
        // appears at once.
        var (seen, score) = (rewards.LastShownScore, scoring.CurrentPlayerScore);
        rewards.MarkShown();
        if (score > seen) await view.Thresholds.Climb(seen, score, Thresholds, view.WhileAlive);
        view.SetUnclaimed(rewards.UnclaimedThresholdRewardsCount);
    }

    private Task Claim(bool doubled) => HideDuring(async () =>
    {
        // A plain claim never asks for an advertisement. If the advertisement returns false, the
        // reward is still given, but not doubled.
        var isDoubled = doubled && await advertisements.ShowRewarded(Constants.AdPlacements.DoubleOf(Constants.Currencies.ActionTournamentPointsId));
        await giver.GiveThresholdReward(isDoubled);
    });

    /// <summary>Shows a screen above the leaderboard. The figure's camera is disabled meanwhile.</summary>
    private async Task ShowAbove(Func<Task> show)
    {
        if (View is not { } covered) return;
        covered.Figure.Enabled = false;
        try { await show(); }
        finally
        {
            // The leaderboard may have been closed or replaced while the upper screen was open;
            // then there is nothing to restore.
            if (View == covered)
            {
                covered.Figure.Enabled = true;
                covered.EnableCloseButtonsWithDelay(covered.WhileAlive).Forget(); // the touch that closed the upper screen may be a double tap
                SetLobbyVisible(false); // the store has made it visible
            }
        }
    }

    private Task ShowTutorial()
    {
        analytics.SendTutorialOpened(isAuto: false);
        return tutorial.ShowView();
    }

    private async Task ShowStore()
    {
        analytics.SendShopOpened(isAuto: false);
        await store.ShowView();
        // Leaving the store by any way other than back to the leaderboard closes the leaderboard
        // too. This runs inside show(), before ShowAbove checks whether the view is still the
        // same.
        if (!store.ExitToLeaderboardPressed) Close();
    }
}
