using Farshot.Engine;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Features.Survival.Screens;
using Farshot.Game.Menu;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival;

/// <summary>Navigation to the event's screens: invitation, lobby tabs and help page.</summary>
public sealed class SurvivalFlow(SchedulerSystem scheduler, UiManager ui, IMainMenuTabManager tabs, SurvivalEventLifecycleController controller,
    SurvivalSaveDataManager save, SurvivalReports reports) : IPopupObstacle
{
    public const int Shop = 0;
    public const int Match = 1;
    public const int Leaderboard = 2;

    /// <summary>Whether the card among the cups shows the player the way, from the end of the first lesson to its tap, or to the first match.</summary>
    public bool IsCardMarked { get => field && !save.SaveData.TutorialShown; private set; }

    /// <summary>Blocks scheduled popups while the event's lobby is open.</summary>
    bool IPopupObstacle.IsInTheWay => ui.GetUiElement<SurvivalLobbyScreen>() is not null;

    /// <summary>Schedules the invitation to a round that has begun.</summary>
    public void ScheduleStart() => scheduler.ScheduleUnique("SurvivalStart_TutorialScreen", ScheduleOrder.LowPriority, Start, GameState.Popup);

    /// <summary>Schedules the leaderboard for when no other popup is open.</summary>
    public void ScheduleLeaderboard(ScheduleOrder order) =>
        scheduler.ScheduleUnique(ISurvivalRankedManager.LeaderboardId, order, ShowLeaderboard, GameState.Popup);

    /// <summary>Opens the page for the present state: the running round, or the leaderboard if it has something new.</summary>
    public Task Enter()
    {
        IsCardMarked = false;
        return controller switch
        {
            { IsOpen: false } => ShowLesson(),
            { IsStartRequired: true } => Start(),
            { HasNewPlaces: true } => OpenTab(Leaderboard),
            _ => OpenTab(Match),
        };
    }

    public Task ShowLesson() => ui.ShowAwaitableScreen<SurvivalLessonScreen>(UILayer.FrontPopup);

    /// <summary>Opens the event's lobby on a tab, or switches its tab.</summary>
    public Task OpenTab(int tab)
    {
        reports.Send("lobby_open");
        (ui.GetUiElement<SurvivalLobbyScreen>() ?? ui.ShowUiElement<SurvivalLobbyScreen>(UILayer.BackPopup)).ForceTab(tab);
        return Task.CompletedTask;
    }

    /// <summary>Leads a player who is at the cups to the lobby, where the invitation to a round that has begun is shown.</summary>
    public void LeadToInvitation()
    {
        if (controller.IsStartRequired && scheduler.IsInIdle(considerState: false)) tabs.SwitchToTab(GameState.MainMenu).Forget();
    }

    private async Task ShowLeaderboard()
    {
        if (!controller.HasNewPlaces) return; // the player has already seen it by the event's card
        await tabs.SwitchToTab(GameState.Ranked);
        await OpenTab(Leaderboard);
    }

    private async Task Start()
    {
        controller.CheckTimePoints(); // the round may have begun within the last second
        if (!controller.IsStartRequired) return; // the event may have ended before the invitation was shown
        controller.SetStarted();
        await ShowLesson();
        await tabs.SwitchToTab(GameState.Ranked);
        IsCardMarked = !save.SaveData.TutorialShown;
        if (!IsCardMarked) await Enter(); // the page may have been left open until the round was over
    }
}
