using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.UI;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Navigation through a tournament: the invitation, the leaderboard after new rewards, and the payment at the end.</summary>
public sealed class ActionTournamentFlow(
    ActionTournamentLifecycleController controller,
    CurrentTournament tournament,
    ActionTournamentScoringModel scoring,
    ActionTournamentRewardsModel rewards,
    ActionTournamentRewardsGiver giver,
    ActionTournamentStoreModel costumes,
    ActionTournamentStartViewController startView,
    ActionTournamentLeaderboardViewController table,
    ActionTournamentTutorialViewController tutorial,
    ActionTournamentStoreViewController store,
    ActionTournamentRewardsViewController rewardsView,
    ActionTournamentAnalyticsService analytics,
    UIService ui,
    TinyMessagePopup messages,
    Localization texts,
    SchedulerSystem scheduler)
{
    private const string EndId = "ActionsTournament_FinishEventRewards";
    private const float SecondsToRead = 5;

    private bool isPaid; // the game was closed before the last shards were spent

    /// <summary>Prepares a tournament that the player has not entered yet, and schedules the invitation.</summary>
    public void ScheduleStart()
    {
        var before = scoring.CurrentTournamentType;
        tournament.Prepare();
        if (scoring.CurrentTournamentType != before) CloseInvitation();
        scheduler.ScheduleUnique(
            "ActionTournamentStart", ScheduleOrder.NormalPriority, () => controller.State is EventState.StartRequired ? Start() : Task.CompletedTask, GameState.Popup);
    }

    /// <summary>Closes an invitation that was open until its tournament ended.</summary>
    public void CloseInvitation() => startView.CloseIfOpened();

    /// <summary>Schedules the leaderboard if the player has reached a reward since it was last shown.</summary>
    public void ScheduleTable()
    {
        tournament.Resume();
        // the player may have opened the leaderboard meanwhile
        if (rewards.HasNews) scheduler.ScheduleUnique("AutoLeaderboard", ScheduleOrder.NormalPriority, ShowNews, GameState.Popup);

        Task ShowNews() => rewards.HasNews && controller.State is EventState.Active ? ShowTable() : Task.CompletedTask;
    }

    /// <summary>Schedules the end of the tournament. It is repeated in the lobby until all rewards have been granted.</summary>
    public void ScheduleEnd()
    {
        if (scheduler.HasScheduled(EndId)) return;
        store.CloseIfOpened();
        tutorial.CloseIfOpened();
        table.CloseIfOpened();
        tournament.Resume();
        isPaid = rewards is { FinalRewardAdded: true, HasUnclaimedRewards: false };
        if (isPaid && (rewards.IsForfeited || !store.NeedToOpenEndShop || !costumes.HasShards(scoring.CurrentPlayerScore)))
        {
            Finish();
            return;
        }
        costumes.BeginFinalOffer();
        if (!rewards.FinalRewardAdded) rewards.AddFinalEventRewards(tournament.IsForfeited);
        scheduler.ScheduleUnique(
            EndId, ScheduleOrder.NormalPriority, () => controller.State is EventState.FinishRequired ? End() : Task.CompletedTask, GameState.Popup);
    }

    /// <summary>Resets a tournament whose rewards have been granted.</summary>
    public void PrepareForNext()
    {
        tournament.Forget();
        controller.CheckState();
    }

    /// <summary>Shows the scoring feats and then enters the running tournament.</summary>
    public async Task Start()
    {
        analytics.SendTutorialOpened(isAuto: true);
        var shown = scoring.CurrentTournamentType;
        await startView.ShowView();
        if (controller.State is not EventState.StartRequired) return;
        if (scoring.CurrentTournamentType != shown) // it has ended while the page was open, and the next one has begun
        {
            await Wait.NextFrame(); // the page is still closing
            await Start();
            return;
        }
        tournament.Enter();
        controller.CheckState();
        await ShowTable();
        analytics.SendEventStarted();
    }

    /// <summary>Enters the running tournament if necessary, or shows its leaderboard.</summary>
    public Task Open() => controller.State is EventState.StartRequired ? Start() : table.ShowView();

    /// <summary>Shows the player's place, grants its rewards, and opens the store for the last shards.</summary>
    public async Task End()
    {
        if (isPaid)
        {
            await SellLastShards();
            return;
        }
        if (rewards.IsForfeited) messages.ShowMessage(texts.GetTranslation("AT.ClockSetBack"), SecondsToRead);
        else await rewardsView.ShowView();
        using (ui.Cover(UILayer.FrontPopup)) // the lobby is visible, but must not receive input yet
            if (!await giver.GiveEventRewards()) return;
        if (rewards.IsForfeited)
        {
            Finish();
            return;
        }
        analytics.SendRewardClaimed();
        analytics.SendEventEnded();
        await SellLastShards();
    }

    private async Task SellLastShards()
    {
        if (store.NeedToOpenEndShop)
        {
            analytics.SendShopOpened(isAuto: true);
            await store.ShowView();
        }
        Finish();
    }

    private Task ShowTable()
    {
        analytics.SendLeaderboardOpened(isAuto: true);
        return table.ShowView();
    }

    private void Finish()
    {
        tournament.Finish();
        controller.CheckState();
    }
}
