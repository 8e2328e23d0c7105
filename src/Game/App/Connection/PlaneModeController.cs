using System.Globalization;
using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Publisher;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.App.Connection;

/// <summary>Connection guard for duels: starts them only online, and monitors the connection until they end.</summary>
public sealed class PlaneModeController(
    Network network,
    FrameTime time,
    GameStateManager states,
    LoadingManager loading,
    Dialogs dialogs,
    TinyMessagePopup messages,
    Localization texts,
    IGameplayManager games,
    AnalyticsManager analytics)
{
    private const double CheckConnectionInterval = 2;
    private const double AutoReconnectInterval = 0.5;

    private Action? pendingStart;
    private Action? disconnected;
    private Action? reconnected;
    private CancellationTokenSource? watch;
    private CancellationTokenSource? popup;

    public bool CheckIsOnline() => network.IsReachable;

    /// <summary>Starts a game at once, or as soon as the connection is back, unless the player has left the screen or started something else.</summary>
    public void TryStartGame(Action start)
    {
        pendingStart = null;
        if (CheckIsOnline())
        {
            start();
            return;
        }
        messages.ShowMessage(texts.GetTranslation(Constants.Localization.TINY_MESSAGE_CHECK_INTERNET), 1, SignIcons.NoSignal);
        StartWhenOnline(start).Forget();
    }

    /// <summary>Monitors the connection during a duel. The handler of a lost connection must call <see cref="ShowInGamePopup"/>.</summary>
    public void RegisterToInGameDisconnection(Action onDisconnected, Action onReconnected)
    {
        (disconnected, reconnected) = (onDisconnected, onReconnected);
        if (watch is null) Watch((watch = new()).Token).Forget();
    }

    public void UnregisterFromInGameDisconnection()
    {
        HideInGamePopup(isPlayedOn: false);
        watch?.Cancel();
        (watch, disconnected, reconnected) = (null, null, null);
    }

    /// <summary>Covers the duel until the connection is back or the player leaves.</summary>
    public void ShowInGamePopup()
    {
        if (popup is not null) return;
        Report("offline_mode_ingame_popup_on");
        Ask((popup = new()).Token).Forget();
    }

    /// <param name="isPlayedOn">Notifies the duel that the connection is back.</param>
    public void HideInGamePopup(bool isPlayedOn)
    {
        Report("offline_mode_ingame_popup_off");
        popup?.Cancel();
        popup = null;
        if (isPlayedOn) reconnected?.Invoke();
    }

    private async Task StartWhenOnline(Action start)
    {
        pendingStart = start;
        var state = states.CurrentState;
        await Wait.Until(() => CheckIsOnline() || pendingStart != start || states.CurrentState != state);
        if (pendingStart != start) return;
        pendingStart = null;
        if (states.CurrentState == state) start();
    }

    /// <summary>Polls the connection in a single wait until the token is cancelled: no allocations during a duel.</summary>
    private Task Watch(CancellationToken cancel)
    {
        var (wasOnline, nextCheck) = (true, 0d);
        return Wait.Until(() =>
        {
            if (time.Real < nextCheck) return false;
            var isOnline = CheckIsOnline();
            if (!wasOnline && isOnline && popup is not null) HideInGamePopup(isPlayedOn: true);
            if (!wasOnline && !isOnline && popup is null) disconnected?.Invoke(); // only at the second failed check, since many interruptions are short
            nextCheck = time.Real + (wasOnline || isOnline ? CheckConnectionInterval : AutoReconnectInterval);
            wasOnline = isOnline;
            return false;
        }, cancel);
    }

    private async Task Ask(CancellationToken cancel)
    {
        var isRetry = await dialogs.Ask(CreateQuestion(CheckIsOnline), cancel);
        if (cancel.IsCancellationRequested) return;
        HideInGamePopup(isPlayedOn: true);
        if (isRetry) return;
        UnregisterFromInGameDisconnection();
        await loading.LoadMainMenuScene();
    }

    public static Question CreateQuestion(Func<bool> isOnline) => new("Offline.Title", "Offline.Text", "Offline.TryAgain")
    {
        No = "Offline.Leave",
        BackKeyAnswer = null,
        Mood = TrainerMood.Regrets,
        Topic = SignIcons.NoSignal,
        IsYesPossible = isOnline,
    };

    private void Report(string eventName) =>
        analytics.SendCustomEvent(eventName, ("Game_count", games.GlobalGamesPlayed.ToString(CultureInfo.InvariantCulture)));
}
