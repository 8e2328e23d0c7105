using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Pages;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu;

/// <summary>
/// Page navigation of the main menu: shows the page for the game's state and the bars around it, and hides all others. If a page
/// cannot be shown, the previous one returns; the lobby is tried again instead.
/// </summary>
public sealed class MainMenuTabManager(
    EventsManager events,
    UiManager uiManager,
    MenuPages pages,
    MenuFrame frame,
    GameStateManager states,
    IFtueLocks ftueLocks,
    LockedFeatureMessage lockedMessage,
    MenuMusicController music,
    LoadingManager loading,
    IFailurePrompt prompt,
    Lifecycle lifecycle) : IMainMenuTabManager, IInitialize
{
    private const double MostSecondsToSwitch = 10;
    private const int MostTriesOfLobby = 3;

    private IMainMenuTab? currentTab; // visible or about to appear
    private TaskCompletionSource? tabChangeCompletion;
    private int triesOfLobby;
    private int switches;

    public event Action? OnTabChanged;

    /// <summary>Whether the state is a page of the menu other than the lobby.</summary>
    public static bool IsPage(GameState state) =>
        state is GameState.Store or GameState.Ranked or GameState.Armory or GameState.DailyTasks or GameState.DiscoveryActions;

    public void Initialize()
    {
        states.OnGameStateChanged += HandleStateChanged;
        events.Subscribe<RequestStore>(request => ProceedToStore(request).Forget());
    }

    public Task PrepareToEnter()
    {
        var lobby = pages.Lobby.Prepare();
        pages.Store.Prepare().Forget();
        frame.Prepare();
        return lobby;
    }

    public async Task SwitchToTab(GameState tab)
    {
        if (states.CurrentState == tab) return;
        if (tab is GameState.Store && ftueLocks.IsStoreLocked) lockedMessage.TryShow(ftueLocks.StoreUnlockWins, ftueLocks.FindMessageSeconds(tab));
        else if (tab is GameState.Armory && ftueLocks.IsInventoryLocked) lockedMessage.TryShow(ftueLocks.InventoryUnlockWins, ftueLocks.FindMessageSeconds(tab));
        // the page is still there, below something else
        else if (currentTab is { IsPresented: true } shown && shown == pages.Find(tab)) states.SetState(tab);
        else if (tabChangeCompletion is null) await SwitchAndWait(tab);
    }

    private async Task SwitchAndWait(GameState tab)
    {
        TaskCompletionSource completion = new();
        tabChangeCompletion = completion;
        OnTabChanged += Complete;
        states.SetState(tab);
        if (!await Wait.AtMost(MostSecondsToSwitch, completion.Task))
        {
            Log.Error($"SwitchToTab({tab}) timed out — forcing completion to unblock future tab switches");
            Complete();
        }

        void Complete()
        {
            OnTabChanged -= Complete;
            tabChangeCompletion = null;
            completion.TrySetResult();
        }
    }

    private void HandleStateChanged(GameState current, GameState previous)
    {
        if (current is GameState.Popup or GameState.CharacterPreview) return; // they are above the page
        var target = pages.Find(current);
        var last = currentTab;
        if (target == last) return;
        if (last == pages.Lobby) states.TriggerMainMenuExited();
        triesOfLobby = 0;
        SwitchTab(current, target, last).Forget();
    }

    private async Task SwitchTab(GameState targetState, IMainMenuTab? target, IMainMenuTab? last)
    {
        currentTab = target;
        var number = ++switches;
        if (target is null) frame.Hide();
        else
        {
            await target.ShowSafely();
            if (number != switches)
            {
                if (!target.IsPresented) Log.Info($"{target.GetType().Name} failed to present, but the switch is stale — leaving the player where they are");
                return; // the newer switch hides all other pages
            }
            if (!target.IsPresented)
            {
                await RestorePreviousTab(target, last);
                return;
            }
            await frame.Show();
            if (number != switches) return;
        }
        uiManager.HideAllUiElements();
        foreach (var tab in pages.All)
            if (tab != target) tab.Hide();
        Log.Info($"Current tab changed to {target?.GetType().Name ?? "Empty"}");
        HandleTabChanged(targetState);
    }

    /// <summary>Errors in one step do not stop the others, so that the menu is always usable in the end.</summary>
    private void HandleTabChanged(GameState state)
    {
        OnTabChanged.Raise(this);
        if (!frame.TryHighlight(state) && pages.Find(state) is not null) LogProblem($"Navigation bar is not presented — tab highlighting is stale for {state}");
        try
        {
            music.PlayMusic(state switch
            {
                GameState.Store => MenuMusicLocation.Store,
                GameState.Armory => MenuMusicLocation.Armory,
                GameState.Ranked => MenuMusicLocation.RingCup,
                GameState.Match => MenuMusicLocation.Battle,
                _ => MenuMusicLocation.Default,
            });
        }
        catch (Exception error) { Log.Error("The menu music could not be started", error); }
        if (state is GameState.MainMenu) states.TriggerMainMenuEntered();
    }

    private async Task RestorePreviousTab(IMainMenuTab failed, IMainMenuTab? last)
    {
        if (last is not { IsPresented: true })
        {
            LogProblem($"{failed.GetType().Name} failed to present with no previous tab — switching to the lobby");
            currentTab = null;
            if (failed == pages.Lobby) await RetryLobby();
            else states.SetState(GameState.MainMenu);
            return;
        }
        var state = pages.StateOf(last);
        LogProblem($"{failed.GetType().Name} failed to present — returning to {state}");
        currentTab = last;
        states.SetState(state);
        HandleTabChanged(state);
    }

    /// <summary>The game cannot continue without the lobby, so that the player is asked before it is closed.</summary>
    private async Task RetryLobby()
    {
        if (++triesOfLobby >= MostTriesOfLobby)
        {
            LogProblem("The lobby cannot be shown");
            loading.HideLoadingScreens();
            if (!await prompt.AskForRetry(IFailurePrompt.Quit))
            {
                lifecycle.Leave();
                return;
            }
            triesOfLobby = 0;
        }
        await Wait.NextFrame();
        if (states.CurrentState is GameState.MainMenu && currentTab is null) await SwitchTab(GameState.MainMenu, pages.Lobby, null);
    }

    /// <summary>Opens the store and scrolls to the requested part.</summary>
    public async Task ProceedToStore(RequestStore request)
    {
        await SwitchToTab(GameState.Store);
        if (states.CurrentState is not GameState.Store || pages.Store.Screen is not { } store) return; // it may be locked
        if (request.ScrollToChests) store.SetScrollToChests();
        else if (request.Currency is CurrencyType.Money) store.SetScrollToMoney();
        else if (request.Currency is CurrencyType.Gems) store.SetScrollToGems();
    }

    private static void LogProblem(string text) => Log.Error("The main menu shows another page than it should", new TabPresentationException(text));
}
