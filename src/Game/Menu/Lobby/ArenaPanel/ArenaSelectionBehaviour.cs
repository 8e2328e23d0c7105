using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.UI;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Lobby.ArenaPanel;

/// <summary>Makes a match out of a tap on the lobby's main button. One that does not come about leads back to the lobby.</summary>
public sealed class ArenaSelectionBehaviour(
    HapticsManager haptics,
    IMatchmakingViewController matchmaking,
    UIService uiService,
    GameStateManager states,
    SchedulerSystem scheduler,
    PlaneModeController planeMode,
    TinyMessagePopup tinyMessages,
    Localization texts) : ILobbyTabBehaviour
{
    private ArenaSelectionSubView? subView;
    private bool isStarting;

    public Task ConfigureAsync(LobbyTabView view)
    {
        subView = view.ArenaSelection;
        subView.OnMatchRequestPassed += HandleMatchRequested;
        return Task.CompletedTask;
    }

    public void Stop()
    {
        subView?.OnMatchRequestPassed -= HandleMatchRequested;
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
}
