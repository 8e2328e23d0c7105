using Farshot.Game.App.Time;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Leads the player through a tournament: invites him, shows what his points have brought, and pays him at the end.</summary>
public sealed class ActionTournamentFlow(
    ActionTournamentLifecycleController controller,
    ActionTournamentController tournament,
    ActionTournamentTimeModel time,
    ActionTournamentScoringModel scoring,
    ActionTournamentRewardsModel rewards,
    ActionTournamentRewardsGiver giver,
    ActionTournamentLeaderboardProcessor leaderboard,
    ActionTournamentEventSaveManager save,
    ActionTournamentScoreSaveManager scoreSave,
    ActionTournamentLeaderboardSaveManager leaderboardSave,
    ActionTournamentRewardConfigSaveManager rewardConfigSave,
    ActionTournamentStoreSaveManager storeSave,
    ActionTournamentStartViewController startView,
    ActionTournamentLeaderboardViewController table,
    ActionTournamentTutorialViewController tutorial,
    ActionTournamentStoreModel costumes,
    ActionTournamentStoreViewController store,
    ActionTournamentRewardsViewController rewardsView,
    ActionTournamentAnalyticsService analytics,
    TimeBackwardMonitor clock,
    UIService ui,
    SchedulerSystem scheduler)
{
    private const string EndId = "ActionsTournament_FinishEventRewards";

    private bool isClockForgiven; // it was set back before this tournament

    private ActionTournamentEventSave Data => save.SaveData;
    private bool NeedsTable => scoreSave.SaveData.NeedToShowLeaderboard;

    /// <summary>The player takes part in a tournament of this kind.</summary>
    public bool IsActive(ActionTournamentType type) => controller.State is EventState.Active && scoring.CurrentTournamentType == type;

    /// <summary>A tournament is held in which the player cannot take part yet.</summary>
    public void PreparePromo()
    {
        storeSave.Reset();
        Choose(tournament.GetRunningTournamentType());
    }

    /// <summary>A tournament is held that waits for the player. His rivals and what there is to win are settled now.</summary>
    public void ScheduleStart()
    {
        ResetSaves();
        Choose(tournament.GetRunningTournamentType());
        rewards.SaveRewardsConfig();
        leaderboard.CreateNewLeaderboard();
        scheduler.ScheduleInvitation("ActionTournamentStart", () => controller.State is EventState.StartRequired ? Start() : Task.CompletedTask);
    }

    /// <summary>Shows the table if he has reached a reward since he last saw it.</summary>
    public void ScheduleTable()
    {
        Choose(Data.CurrentTournamentType);
        // he may have looked himself meanwhile
        if (NeedsTable) Schedule("AutoLeaderboard", EventState.Active, () => NeedsTable ? ShowTable() : Task.CompletedTask);
    }

    /// <summary>The tournament is over. As long as he has not had everything, he gets it whenever he comes back to the lobby.</summary>
    public void ScheduleEnd()
    {
        if (scheduler.HasScheduled(EndId)) return;
        store.CloseIfOpened();
        tutorial.CloseIfOpened();
        table.CloseIfOpened();
        Choose(Data.CurrentTournamentType);
        if (rewards is { FinalRewardAdded: true, HasUnclaimedRewards: false })
        {
            Finish();
            return;
        }
        storeSave.SaveData.NeedToShowFinalOffer = true;
        storeSave.Save();
        if (!rewards.FinalRewardAdded) rewards.AddFinalEventRewards();
        Schedule(EndId, EventState.FinishRequired, End);
    }

    /// <summary>Forgets the tournament that he has been paid for.</summary>
    public void PrepareForNext()
    {
        save.Reset();
        time.Initialize();
        ResetSaves();
        controller.CheckState();
    }

    /// <summary>Tells which feats count, and leads into the tournament that has begun.</summary>
    public async Task Start()
    {
        analytics.SendTutorialOpened(isAuto: true);
        await startView.ShowView();
        if (controller.State is not EventState.StartRequired) return; // it was over before he had read about it
        (Data.CurrentTournamentType, Data.IsStarted, Data.Id) = (scoring.CurrentTournamentType, true, Guid.NewGuid());
        save.Save();
        isClockForgiven = clock.TimeBackwardDetected;
        analytics.SendEventStarted();
        controller.CheckState();
        await ShowTable();
    }

    private Task ShowTable()
    {
        analytics.SendLeaderboardOpened(isAuto: true);
        return table.ShowView();
    }

    /// <summary>Shows the player his place, and pays him for it.</summary>
    public async Task End()
    {
        if (clock.TimeBackwardDetected && !isClockForgiven) // nobody wins by that
        {
            Finish();
            return;
        }
        await rewardsView.ShowView();
        using (ui.Cover(UILayer.FrontPopup)) // he sees the lobby, but is not there yet
            if (!await giver.GiveEventRewards()) return;
        analytics.SendRewardClaimed();
        analytics.SendEventEnded();
        if (store.NeedToOpenEndShop)
        {
            analytics.SendShopOpened(isAuto: true);
            await store.ShowView();
        }
        Finish();
    }

    private void Finish()
    {
        Data.IsFinished = true;
        save.Save();
        controller.CheckState();
    }

    /// <summary>Its feats count from now on, and its costume is in the store.</summary>
    private void Choose(ActionTournamentType type)
    {
        scoring.SetCurrentTournament(type);
        costumes.CalculateCostumeConfig(type, tournament.GetCostumeSetNumber());
    }

    private void ResetSaves()
    {
        leaderboardSave.Reset();
        scoreSave.Reset();
        rewardConfigSave.Reset();
        storeSave.Reset();
    }

    /// <summary>What comes when its time has passed is not shown any more.</summary>
    private void Schedule(string id, EventState state, Func<Task> show) =>
        scheduler.ScheduleUnique(id, ScheduleOrder.NormalPriority, () => controller.State == state ? show() : Task.CompletedTask, GameState.Popup);
}
