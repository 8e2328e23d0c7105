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

/// <summary>Controller of the lobby's main button: starts matchmaking. If no match is found, the player returns to the lobby.</summary>
public sealed class ArenaSelectionBehaviour(
    HapticsManager haptics,
    MatchmakingViewController matchmaking,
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

    /// <summary>Returns whether the request was accepted. Without a connection the start may still be delayed.</summary>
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
            if (states.CurrentState is GameState.MainMenu) FindMatch().Forget(); // the connection may return while another page is open
        });
        return true;
    }

    /// <summary>Leaves the menu for the next match. Returns false when there is none, after returning to the lobby.</summary>
    public async Task<bool> FindMatch()
    {
        if (isStarting) return false;
        isStarting = true;
        using var block = uiService.Block();
        try
        {
            await matchmaking.FindMatch();
            return true;
        }
        catch (OperationCanceledException) { } // cancelled during matchmaking
        catch (Exception error) { Log.Error($"ArenaSelectionBehaviour.FindMatch skip because of {error.Message}", error); }
        finally { isStarting = false; }
        if (states.CurrentState is not GameState.MainMenu) states.SetState(GameState.MainMenu);
        return false;
    }

    private void HandleMatchRequested() => TryStartMatch();
}
