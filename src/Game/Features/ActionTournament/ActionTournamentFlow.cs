using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.UI;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>Leads the player through a tournament: invites him, shows what his points have brought, and pays him at the end.</summary>
public sealed class ActionTournamentFlow(
    ActionTournamentLifecycleController controller,
    CurrentTournament tournament,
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

    /// <summary>A tournament is held that waits for the player.</summary>
    public void ScheduleStart()
    {
        tournament.Prepare();
        scheduler.ScheduleInvitation("ActionTournamentStart", () => controller.State is EventState.StartRequired ? Start() : Task.CompletedTask);
    }

    /// <summary>Shows the table if he has reached a reward since he last saw it.</summary>
    public void ScheduleTable()
    {
        tournament.Resume();
        // he may have looked himself meanwhile
        if (rewards.HasNews) Schedule("AutoLeaderboard", EventState.Active, () => rewards.HasNews ? ShowTable() : Task.CompletedTask);
    }

    /// <summary>The tournament is over. As long as he has not had everything, he gets it whenever he comes back to the lobby.</summary>
    public void ScheduleEnd()
    {
        if (scheduler.HasScheduled(EndId)) return;
        store.CloseIfOpened();
        tutorial.CloseIfOpened();
        table.CloseIfOpened();
        tournament.Resume();
        if (rewards is { FinalRewardAdded: true, HasUnclaimedRewards: false })
        {
            Finish();
            return;
        }
        costumes.BeginFinalOffer();
        if (!rewards.FinalRewardAdded) rewards.AddFinalEventRewards(tournament.IsForfeited);
        Schedule(EndId, EventState.FinishRequired, End);
    }

    /// <summary>Forgets the tournament that he has been paid for.</summary>
    public void PrepareForNext()
    {
        tournament.Forget();
        controller.CheckState();
    }

    /// <summary>Tells which feats count, and leads into the tournament that has begun.</summary>
    public async Task Start()
    {
        analytics.SendTutorialOpened(isAuto: true);
        await startView.ShowView();
        if (controller.State is not EventState.StartRequired) return; // it was over before he had read about it
        tournament.Enter();
        analytics.SendEventStarted();
        controller.CheckState();
        await ShowTable();
    }

    /// <summary>Shows the player his place, and pays him for it.</summary>
    public async Task End()
    {
        if (rewards.IsForfeited) messages.ShowMessage(texts.GetTranslation("AT.ClockSetBack"), SecondsToRead);
        else await rewardsView.ShowView();
        using (ui.Cover(UILayer.FrontPopup)) // he sees the lobby, but is not there yet
            if (!await giver.GiveEventRewards()) return;
        if (rewards.IsForfeited)
        {
            Finish();
            return;
        }
        analytics.SendRewardClaimed();
        analytics.SendEventEnded();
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

    /// <summary>What comes when its time has passed is not shown any more.</summary>
    private void Schedule(string id, EventState state, Func<Task> show) =>
        scheduler.ScheduleUnique(id, ScheduleOrder.NormalPriority, () => controller.State == state ? show() : Task.CompletedTask, GameState.Popup);
}
