using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.App.Connection;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Lobby.ArenaPanel;

/// <summary>
/// Makes a match out of a tap on the lobby's main button, and celebrates the last one: its money flies to the header, and
/// every few wins a chest opens. A match that does not come about leads back to the lobby.
/// </summary>
public sealed class ArenaSelectionBehaviour(
    SoundManager sounds,
    HapticsManager haptics,
    IMatchmakingViewController matchmaking,
    UIService uiService,
    GameStateManager states,
    SchedulerSystem scheduler,
    PlaneModeController planeMode,
    TinyMessagePopup tinyMessages,
    Localization texts,
    ILevelingCases cases,
    GameplayManager games,
    HeaderBar headerBar,
    Preferences preferences,
    RemoteConfigsManager configs) : ILobbyTabBehaviour
{
    private const double MostSecondsToFly = 2; // whatever happens to the game's time
    private const double SecondsToCover = 0.3;

    private ArenaSelectionSubView? subView;
    private bool isStarting;

    public Task ConfigureAsync(LobbyTabView view)
    {
        subView = view.ArenaSelection;
        subView.OnMatchRequestPassed += HandleMatchRequested;
        ShowChestProgress(subView);
        states.OnMainMenuEntered += Celebrate; // not before the loading screen has gone and the header is there
        return Task.CompletedTask;
    }

    public void Stop()
    {
        states.OnMainMenuEntered -= Celebrate;
        if (subView is not null) subView.OnMatchRequestPassed -= HandleMatchRequested;
        subView = null;
    }

    /// <summary>Whether the start was handed on. Without a connection it may still have to wait for one.</summary>
    public bool TryStartMatch()
    {
        if (!scheduler.IsInIdle(true))
        {
            Log.Warning("ArenaSelectionBehaviour.HandleMatchRequested skip because of scheduler");
            return false;
        }
        if (!planeMode.CheckIsOnline())
        {
            haptics.PlayDeny();
            tinyMessages.ShowMessage(texts.GetTranslation(Constants.Localization.TINY_MESSAGE_CHECK_INTERNET), 1);
            return false;
        }
        haptics.PlayAction(HapticsAction.UITapToPlay);
        planeMode.TryStartGame(() =>
        {
            if (states.CurrentState is GameState.MainMenu) FindMatch().Forget(); // the connection may come back anywhere
        });
        return true;
    }

    /// <summary>Leaves the menu for the next match. False when there is none: then the lobby is back.</summary>
    public async Task<bool> FindMatch()
    {
        if (isStarting) return false;
        isStarting = true;
        using var block = uiService.Block();
        try
        {
            if (await matchmaking.FindMatch()) return true;
        }
        catch (OperationCanceledException) { } // called off on the way
        catch (Exception error) { Log.Error("ArenaSelectionBehaviour.FindMatch failed", error); }
        finally { isStarting = false; }
        if (states.CurrentState is not GameState.MainMenu) states.SetState(GameState.MainMenu);
        return false;
    }

    private void HandleMatchRequested() => TryStartMatch();

    private void Celebrate() => CelebrateLastMatch(subView!).Forget();

    private async Task CelebrateLastMatch(ArenaSelectionSubView view)
    {
        await TryShowMoney(view);
        if (games.GlobalGamesWon >= cases.CurrentLvlCase) await TryOpenLevelingCase(view);
    }

    private async Task TryShowMoney(ArenaSelectionSubView view)
    {
        if (preferences.Get(GameplayManager.ShowWinEffectOnMenuKey, 0) != 1) return;
        using var pause = scheduler.Pause();
        using var block = configs.Get<LeagueWidgetNonBlockingRemoteConfig>().IsEnabled ? null : uiService.Block();
        try
        {
            sounds.Play("coin_shower");
            if (headerBar.Particles is { } particles)
                await Wait.AtMost(MostSecondsToFly, particles.RunAnimation(CurrencyType.Money, view.MoneyStart.Transform.WorldPosition));
        }
        finally { preferences.Set(GameplayManager.ShowWinEffectOnMenuKey, 0); }
    }

    private async Task TryOpenLevelingCase(ArenaSelectionSubView view)
    {
        using var pause = scheduler.Pause();
        try
        {
            using (uiService.Block()) await view.FlyChest();
            if (await cases.TryOpenLevelingCase()) await Wait.Seconds(SecondsToCover, Clock.Unscaled); // the chest hovers there until it is covered
        }
        finally
        {
            if (view.Live is not null)
            {
                view.RestChest();
                ShowChestProgress(view);
            }
        }
    }

    private void ShowChestProgress(ArenaSelectionSubView view)
    {
        var start = Math.Max(0, cases.PreviousLvlCase);
        view.SetChestProgress(games.GlobalGamesWon - start, cases.CurrentLvlCase - start);
    }
}
