using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Menu;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival;

/// <summary>Leads the player to the event, and to what has become of him there.</summary>
public sealed class SurvivalFlow(SchedulerSystem scheduler, UiManager ui, IMainMenuTabManager tabs, SurvivalEventLifecycleController controller,
    SurvivalReports reports) : IPopupObstacle
{
    public const int Shop = 0;
    public const int Match = 1;
    public const int Leaderboard = 2;

    /// <summary>Who is on the pillars is not called away.</summary>
    bool IPopupObstacle.IsInTheWay => ui.GetUiElement<SurvivalLobbyScreen>() is not null;

    /// <summary>Invites the player to a round that has begun.</summary>
    public void ScheduleStart() => scheduler.ScheduleInvitation("SurvivalStart_TutorialScreen", Start);

    /// <summary>Shows the table by itself, as soon as nothing else is going on.</summary>
    public void ScheduleLeaderboard(ScheduleOrder order) =>
        scheduler.ScheduleUnique("Survival_LeaderboardScreen", order, () => OpenTab(Leaderboard), GameState.Popup);

    /// <summary>Takes the player to where he can do something: into the round that runs, or to the keys that he has won.</summary>
    public Task Enter() => controller switch
    {
        { IsOpen: false } => ShowLesson(),
        { IsStartRequired: true } => Start(),
        { State: EventState.CompleteRequired } => OpenTab(Leaderboard),
        _ => OpenTab(Match),
    };

    public Task ShowLesson() => ui.ShowAwaitableScreen<SurvivalLessonScreen>(UILayer.FrontPopup);

    /// <summary>Opens the event's own place, or another page of it.</summary>
    public Task OpenTab(int tab)
    {
        if (ui.GetUiElement<SurvivalLobbyScreen>() is not { } lobby)
        {
            reports.Send("lobby_open");
            lobby = ui.ShowUiElement<SurvivalLobbyScreen>(UILayer.BackPopup);
        }
        lobby.ForceTab(tab);
        return Task.CompletedTask;
    }

    private async Task Start()
    {
        if (!controller.IsStartRequired) return; // it was over before anybody looked
        controller.SetStarted();
        await ShowLesson();
        await tabs.SwitchToTab(GameState.Ranked);
        await OpenTab(Match);
    }
}
