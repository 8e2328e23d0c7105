using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Publisher;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.App.Connection;

/// <summary>Connection guard for duels: starts them only online, and monitors the connection until they end.</summary>
public sealed class PlaneModeController(
    Network network,
    FrameTime time,
    Dialogs dialogs,
    IGameplayManager games,
    AnalyticsManager analytics)
{
    private const double CheckConnectionInterval = 2;
    private const double AutoReconnectInterval = 0.5;

    private Action? heldStart;
    private Action? disconnected;
    private Action? reconnected;
    private CancellationTokenSource? watch;
    private CancellationTokenSource? popup;

    public bool CheckIsOnline() => network.IsReachable;

    /// <summary>Runs the start at once. Offline it is held until the connection is back, unless a later one replaces it: only one game can start.</summary>
    public void TryStartGame(Action start)
    {
        heldStart = start;
        if (CheckIsOnline()) RunHeldStart();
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

    /// <summary>Covers the duel until the connection is back or the monitoring ends.</summary>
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
        RunHeldStart();
    }

    private void RunHeldStart()
    {
        var start = heldStart;
        heldStart = null;
        start?.Invoke();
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
        if (await dialogs.Ask(CreateQuestion(CheckIsOnline), cancel)) HideInGamePopup(isPlayedOn: true);
    }

    public static Question CreateQuestion(Func<bool> isOnline) => new("Offline.Title", "Offline.Text", "Offline.TryAgain")
    {
        Mood = TrainerMood.Regrets,
        Topic = SignIcons.NoSignal,
        IsYesPossible = isOnline,
    };

    private void Report(string eventName) =>
        analytics.SendCustomEvent(eventName, ("Game_count", games.GlobalGamesPlayed.ToString(CultureInfo.InvariantCulture)));
}
