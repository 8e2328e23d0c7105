using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Leads the player through the event: into a team, to the board of both teams, and to what he has won.</summary>
public sealed class WorldClashFlow(
    SchedulerSystem scheduler,
    UiManager ui,
    MenuMusicController music,
    WorldClashLifecycleController controller,
    WorldClashEventSaveManager save,
    WorldClashTimeModel time,
    WorldClashStatusProvider status,
    WorldClashMissionsModel missions,
    WorldClashRewardGiver rewards,
    WorldClashAutoUpdater updater,
    WorldClashAnalyticsService analytics) : IInitialize
{
    private Task gone = Task.CompletedTask; // the last page that led somewhere

    /// <summary>A race for the boost that is over is news, and so is a boost of the player's own team.</summary>
    public void Initialize() => updater.OnBoosterPhaseChanged += (from, to) =>
    {
        if (from is BoosterPhase.None || !status.IsCompetingWithTeam || ui.GetUiElement<WorldClashLeaderboardView>() is not null) return;
        if (to is not BoosterPhase.Score && !status.IsOnBoostTeam) return;
        Schedule("WorldClashLeaderboard", () => status.IsCompetingWithTeam ? ShowLeaderboard() : Task.CompletedTask);
    };

    /// <summary>Invites the player to a week that has begun.</summary>
    public void ScheduleStart() => scheduler.ScheduleInvitation("WorldClashTutorial", Start);

    /// <summary>Lets him choose his team if he has not been asked yet.</summary>
    public void ScheduleTeamSelection() =>
        Schedule("WorldClashTeamSelectionTutorial", () => save.SaveData.TeamSelectionTutorialPassed ? Task.CompletedTask : Enter());

    /// <summary>Shows him what he has reached, unless he has seen it by then.</summary>
    public void ScheduleRewards() => Schedule("WorldClashRewards", () =>
    {
        var isNews = controller.State is EventState.FinishRequired || rewards.HasUnfinishedRewards || missions.GetNewCompletedMissions().Count > 0;
        return isNews ? ShowRewards() : Task.CompletedTask;
    });

    /// <summary>Tells how it works, and leads into a team.</summary>
    public async Task Start()
    {
        if (controller.State is not EventState.StartRequired) return; // it was over before anybody looked
        analytics.SendTutorialPopUpOpen(isAuto: true);
        await Lead<WorldClashTutorialView>();
        if (controller.State is EventState.StartRequired && time.IsActiveByTime)
        {
            controller.SetStarted();
            await Enter();
        }
        await gone;
    }

    /// <summary>Takes the player to where he can do something: first into a team, then to the board as soon as there is a fight.</summary>
    public async Task Enter()
    {
        if (!status.IsCompetingWithTeam)
        {
            if (status.PlayerTeam is WorldClashTeam.None) await ShowTeams();
            if (time.IsActiveByTime && status.PlayerTeam is not WorldClashTeam.None) await Lead<WorldClashCompetitionWaitView>();
        }
        if (status.IsCompetingWithTeam) await ShowLeaderboard();
        await gone;
    }

    public Task ShowTeams() => Lead<WorldClashTeamSelectionView>();

    public Task ShowLeaderboard() => Show<WorldClashLeaderboardView>();

    /// <summary>Tells how it works, because the player has asked.</summary>
    public Task ShowHelp()
    {
        analytics.SendTutorialPopUpOpen(isAuto: false);
        return Show<WorldClashTutorialView>(UILayer.FrontPopup);
    }

    /// <summary>Whoever has seen them at the end of a week has seen how it ended.</summary>
    public async Task ShowRewards()
    {
        await Show<WorldClashRewardsView>(UILayer.FrontPopup);
        if (controller.State is EventState.FinishRequired) controller.SetFinished();
    }

    private void Schedule(string id, Func<Task> show) => scheduler.ScheduleUnique(id, ScheduleOrder.NormalPriority, show, GameState.Popup);

    /// <summary>The event has music of its own.</summary>
    private async Task Show<T>(UILayer layer = UILayer.MiddlePopup) where T : AwaitableScreen
    {
        using (music.Visit(MenuMusicLocation.WorldClash)) await ui.ShowAwaitableScreen<T>(layer);
    }

    /// <summary>Shows a page that may lead to the next one: that arrives before this one goes.</summary>
    private async Task Lead<T>() where T : AwaitableScreen
    {
        if (ui.GetUiElement<T>() is not null) return;
        using var _ = music.Visit(MenuMusicLocation.WorldClash);
        var page = ui.ShowUiElement<T>(UILayer.MiddlePopup);
        gone = page.WaitUntilClosed();
        await page.WaitUntilLeaving();
    }
}
