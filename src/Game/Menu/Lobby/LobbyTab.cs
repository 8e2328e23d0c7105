using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.App.StartUp;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items;
using Farshot.Game.Menu.Config;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Lobby;

/// <summary>
/// The lobby page. Each visit creates a new view and configures its parts. The loading screen is hidden when the background is
/// ready, and then the scheduled popups are shown.
/// </summary>
public sealed class LobbyTab(
    UIService uiService,
    GameStateManager states,
    SchedulerSystem scheduler,
    LoadingManager loading,
    ItemsManager items,
    LobbyPreviewState preview,
    RemoteConfigsManager configs,
    LaunchTimeline timeline,
    ILeagueWidget league,
    PopUpBehaviour popUps,
    IReadOnlyList<ILobbyTabBehaviour> behaviours) : MainMenuElementBase<LobbyTabView>(uiService), ILobbyActivityController
{
    public const string LobbyTabShow = "LobbyTab_Show";

    private const double EquippedItemsTimeoutSeconds = 5;
    private const float LobbyEnvironmentTimeoutSeconds = 3;
    private const double MostSecondsOfLeague = 20;

    private int visits;
    private int visit; // number of the visit, or 0 while another page is open
    private LobbyEntryType entryType; // of this visit
    private ScheduledEntity? waiting; // the lobby's own animations, while they are queued

    protected override string Address => nameof(LobbyTabView);
    protected override UILayer Layer => UILayer.Base;

    public void SetHeavyElementsActive(bool active)
    {
        View?.HeavyElementsContainer.Active = active;
    }

    protected override async Task HandleAfterShow()
    {
        if (visit != 0) return;
        var current = visit = ++visits;
        entryType = states.ResolveLobbyEntryType(); // the first popup would hide where the player comes from
        Configure(View!);
        if (loading.IsLoading) await Wait.While(() => loading.IsLoading);
        if (!await Wait.AtMost(EquippedItemsTimeoutSeconds, items.WaitUntilEquippedItemsCached))
            Log.Warning("The player's equipment was not loaded in time; the lobby is shown without it");
        await preview.WaitForEnvironmentReadyAsync(LobbyEnvironmentTimeoutSeconds);
        if (visit != current) return;
        loading.HideLoadingScreens();
        View!.SmallWidgets.Appear();
        timeline.MarkOnce("Lobby shown (loading screen hidden)");
        waiting = scheduler.ScheduleUnique(LobbyTabShow, ScheduleOrder.HighestPriority, PerformLobbyAppear, GameState.Popup);
    }

    protected override void HandleBeforeHide()
    {
        if (visit == 0) return;
        visit = 0;
        waiting?.Cancel(); // otherwise they would go first after the next match, also when another page is opened then
        foreach (var behaviour in behaviours) Guard(behaviour.Stop);
        if (View is { } view) Guard(view.SmallWidgets.Stop);
        DisposeView();
    }

    private void Configure(LobbyTabView view)
    {
        foreach (var behaviour in behaviours) Guard(() => behaviour.ConfigureAsync(view).Forget());
        Guard(view.SmallWidgets.Configure);
    }

    /// <summary>The league is presented first. Input is blocked meanwhile, unless the settings allow it.</summary>
    private async Task PerformLobbyAppear()
    {
        waiting = null;
        var appeared = visit;
        if (configs.Get<LeagueWidgetNonBlockingRemoteConfig>().IsEnabled) RunLeagueThenPopUps(appeared).Forget();
        else
        {
            using (UiService.Block()) await RunLeague(appeared);
            if (IsVisit(appeared)) popUps.RunBehaviour(entryType).Forget();
        }
    }

    private async Task RunLeagueThenPopUps(int appeared)
    {
        using (scheduler.DelayPopups()) await RunLeague(appeared);
        if (IsVisit(appeared)) await popUps.RunBehaviour(entryType);
    }

    private async Task RunLeague(int appeared)
    {
        if (!IsVisit(appeared)) return;
        try
        {
            if (!await Wait.AtMost(MostSecondsOfLeague, league.RunBehaviour())) Log.Warning("The league widget was not ready in time");
        }
        catch (Exception error) { Log.Error("The league widget failed; the lobby is shown without it", error); }
    }

    private bool IsVisit(int number) => number != 0 && number == visit && View is not null;

    private static void Guard(Action call)
    {
        try { call(); }
        catch (Exception error) { Log.Error("A part of the lobby failed", error); }
    }
}
