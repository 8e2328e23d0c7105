using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Navigation through the event's screens: team selection, leaderboard and rewards.</summary>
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
    /// <summary>Names of the screens in the log.</summary>
    private static readonly Dictionary<Type, string> Names = new()
    {
        [typeof(WorldClashTeamSelectionView)] = "WorldClashTeamSelect",
        [typeof(WorldClashCompetitionWaitView)] = "WorldClashCompetitionWait",
        [typeof(WorldClashLeaderboardView)] = "WorldClashLeaderboard",
        [typeof(WorldClashTutorialView)] = "WorldClashTutorial",
        [typeof(WorldClashRewardsView)] = "WorldClashRewardScreen",
    };

    private Task gone = Task.CompletedTask; // completes when the last page opened by Lead has closed
    private bool hasBoostNews; // since the leaderboard was last shown

    /// <summary>Schedules the leaderboard when a race for the boost begins, and when the player's own team gets the boost.</summary>
    public void Initialize() => updater.OnBoosterPhaseChanged += (from, to) =>
    {
        if (from is BoosterPhase.None || !status.IsCompetingWithTeam || ui.GetUiElement<WorldClashLeaderboardView>() is not null) return;
        if (to is not BoosterPhase.Score && !status.IsOnBoostTeam) return;
        hasBoostNews = true;
        Schedule("WorldClashLeaderboard", () => hasBoostNews && status.IsCompetingWithTeam ? ShowLeaderboard() : Task.CompletedTask);
    };

    /// <summary>Schedules the invitation to a week that has begun.</summary>
    public void ScheduleStart() => Schedule("WorldClashTutorial", Start);

    /// <summary>Schedules the team selection unless its tutorial was shown already.</summary>
    public void ScheduleTeamSelection() =>
        Schedule("WorldClashTeamSelectionTutorial", () => save.SaveData.TeamSelectionTutorialPassed ? Task.CompletedTask : Enter());

    /// <summary>
    /// Schedules the rewards screen for completed missions, or at the end of the week for the rewards. It is skipped when there is nothing new by
    /// then.
    /// </summary>
    public void ScheduleRewards() => Schedule("WorldClashRewards", ShowNewRewards);

    /// <summary>Shows the tutorial and then the team selection.</summary>
    public async Task Start()
    {
        if (controller.State is not EventState.StartRequired) return; // the event may have ended before the invitation was shown
        analytics.SendTutorialPopUpOpen(isAuto: true);
        await Lead<WorldClashTutorialView>();
        if (controller.State is EventState.StartRequired && time.IsActiveByTime)
        {
            controller.SetStarted();
            await Enter();
        }
        await gone;
    }

    /// <summary>Opens the screen for the present phase: the team selection first, the leaderboard once the competition has begun.</summary>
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

    public Task ShowLeaderboard()
    {
        hasBoostNews = false;
        return Show<WorldClashLeaderboardView>();
    }

    /// <summary>Opens the tutorial on the player's request.</summary>
    public Task ShowHelp()
    {
        analytics.SendTutorialPopUpOpen(isAuto: false);
        return Show<WorldClashTutorialView>(UILayer.FrontPopup);
    }

    /// <summary>Opens the rewards screen. At the end of a week, closing it finishes the event for the player.</summary>
    public async Task ShowRewards()
    {
        if (IsOpen<WorldClashRewardsView>()) return;
        await Show<WorldClashRewardsView>(UILayer.FrontPopup);
        if (controller.State is EventState.FinishRequired) controller.SetFinished();
    }

    private Task ShowNewRewards() => controller.State is EventState.FinishRequired || rewards.HasUnfinishedRewards || missions.GetNewCompletedMissions().Count > 0
        ? ShowRewards() : Task.CompletedTask;

    private void Schedule(string id, Func<Task> show) => scheduler.ScheduleUnique(id, ScheduleOrder.NormalPriority, show, GameState.Popup);

    /// <summary>Shows a screen with the event's own music.</summary>
    private async Task Show<T>(UILayer layer = UILayer.MiddlePopup) where T : AwaitableScreen
    {
        if (IsOpen<T>()) return;
        using (music.SwitchTo(MenuMusicLocation.WorldClash)) await ui.ShowAwaitableScreen<T>(layer);
    }

    /// <summary>Shows a page that may open the next one: the next page appears before this one has closed.</summary>
    private async Task Lead<T>() where T : AwaitableScreen
    {
        if (IsOpen<T>()) return;
        using var _ = music.SwitchTo(MenuMusicLocation.WorldClash);
        var page = ui.ShowUiElement<T>(UILayer.MiddlePopup);
        gone = page.WaitUntilClosed();
        await page.WaitUntilLeaving();
    }

    private bool IsOpen<T>() where T : AwaitableScreen
    {
        if (ui.GetUiElement<T>() is null) return false;
        Log.Info($"{Names[typeof(T)]} is already open.");
        return true;
    }
}
